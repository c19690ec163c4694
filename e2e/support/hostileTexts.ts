import type { State } from "../../devserver/core/state";
import { now } from "../../devserver/core/time";
import { POST, postUuid } from "../../devserver/posts/demoPosts";
import { getPost } from "../../devserver/posts/posts";

/** Each once took the screen, or the words in it, from everyone who read it. */
export const HOSTILE: [text: string, shown: string][] = [
  ["Works when a<b and not otherwise", "Works when a<b and not otherwise"],
  ["What is List<Constructor> for?", "What is List<Constructor> for?"],
  ["Write to <info@example.com> before Friday", "Write to <info@example.com> before Friday"],
  ["<b class=constructor id=toString>Classy", "Classy"],
  ["<ol start=1e999><li>First things", "First things"],
  ["<b style=font_size:0>Nothing small", "Nothing small"],
  [`<style>${"p { margin: 0 } ".repeat(20)}</style><font color=red>Old red</font>`, "Old red"],
  ["<span style='font-size:900px'>Loud</span><img src=x width=1 height=9999999>", "Loud"],
  [`${"<b>".repeat(60)}Deep down`, "Deep down"],
  // The clip of a long text ends inside the tag.
  [`Long read ${"and more ".repeat(20)}<a href='https://example.com/'>link</a>`, "Long read"],
];

/** A post for each, in its title and in its text. */
export const postsOfHostileTexts = (state: State) =>
  HOSTILE.map(([text], index) => ({
    ...getPost(state, POST.plain),
    ...{ postId: 900 + index, uuid: postUuid(900 + index), postTitle: text, postDesc: text, createDt: now() },
  }));
