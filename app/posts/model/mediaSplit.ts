import { childrenNamed, parseLooseXml, textOf } from "./content/xml";
import type { PostBean, PostMedia } from "./PostBean";

/** The stored names in an image prefix; none when the markup is broken. */
export function getXMLImageData(markup: string): string[] {
  const root = parseLooseXml(markup, ["IMG", "DATA", "IMGLIST"]);
  if (root?.name !== "IMG") return [];
  return childrenNamed(root, "DATA").flatMap((data) =>
    childrenNamed(data, "IMGLIST").slice(0, 1).map(textOf),
  );
}

const prefixes: { open: string; close: string; read: (inner: string) => PostMedia }[] = [
  {
    open: "<IMG>",
    close: "</IMG>",
    read: (inner) => ({ mediaImage: getXMLImageData(`<IMG>${inner}</IMG>`) }),
  },
  { open: "<LOC>", close: "</LOC>", read: (inner) => ({ coordinate: inner }) },
  { open: "<DATA><VID>", close: "</VID></DATA>", read: (inner) => ({ mediaVideo: `<DATA>${inner}</DATA>` }) },
  { open: "<VID>", close: "</VID>", read: (inner) => ({ mediaVideo: inner }) },
];

/**
 * The post with its media prefix moved out of `postDesc`. Only a complete prefix at the very start
 * counts, so a text that merely mentions a tag stays whole. Splitting twice changes nothing.
 */
export function processSinglePostListMedia<Post extends PostBean>(post: Post): Post {
  const isSplit = (post.mediaImage ?? post.coordinate ?? post.mediaVideo) !== undefined;
  if (isSplit || typeof post.postDesc !== "string") return post;

  const description = post.postDesc.trimStart();
  const prefix = prefixes.find(({ open }) => description.startsWith(open));
  const end = prefix ? description.indexOf(prefix.close) : -1;
  if (!prefix || end < 0) return post;
  return {
    ...post,
    ...prefix.read(description.slice(prefix.open.length, end)),
    postDesc: description.slice(end + prefix.close.length),
  };
}

export const processPostListMedia = <Post extends PostBean>(posts: readonly Post[]): Post[] =>
  posts.map(processSinglePostListMedia);
