// Where memory is short, Android ends the app behind the camera or a picker, and with it the post being written.
import { Constant } from "@/core/Constant";
import { inBackground } from "@/core/debugLog";
import { getRandomUUID } from "@/core/deviceFacts";
import { getAsyncStorageData, storeAsyncStorageData } from "@/core/storage";
import { files } from "@/platform/files";
import { pickers } from "@/platform/pickers";
import type { PickedFile } from "@/platform/pickers/types";
import { createTurns } from "@/platform/support/turns";
import type { ImageReference } from "@/posts/model/content/imageReference";
import { type PostContentItem, viewType } from "@/posts/model/content/PostContentItem";
import type { PostLists } from "./itemLists";

/** How picked pictures get into a post. */
export type PutPictures<Post> = (paths: string[]) => (post: Post) => Post;

interface KeptPost {
  id: string;
  /** What the post is for: it comes back in the next one for the same. */
  subject: string;
  post: PostLists;
  /** The post with `PICKED` in the place of the pictures, as long as these may come. */
  withPictures?: PostLists;
}

declare module "@/core/storage" {
  interface StoredValues {
    [Constant.POSTS_BEHIND_PICKERS]: KeptPost[];
  }
}

const PICKED = "picked";

/** A post whose subject never comes up again, such as one deleted since, would keep its pictures for ever. */
const MOST_KEPT = 10;

const inTurn = createTurns();
const read = async () => (await getAsyncStorageData(Constant.POSTS_BEHIND_PICKERS)) ?? [];
const write = (posts: KeptPost[]) =>
  storeAsyncStorageData(Constant.POSTS_BEHIND_PICKERS, posts.length > 0 ? posts : undefined);

/** Of each post whose picker is open: whether its form is, too. */
const openForms = new Map<string, () => boolean>();

/** Keeps the post until the picker returns. What is found later, without its form, was therefore lost. */
export async function keepWhilePicking<Post extends PostLists>(
  { subject, isOpen }: { subject: string; isOpen(): boolean },
  post: Post,
  put: PutPictures<Post>,
  pick: () => Promise<PickedFile[]>,
): Promise<string[]> {
  const id = getRandomUUID();
  const kept = { id, subject, post, withPictures: put([PICKED])(post) };
  openForms.set(id, isOpen);
  // No turn is waited for, or the form could be sent before it has the pictures. A lost picker's can take long.
  inBackground("picking", () => inTurn(async () => write([...(await read()), kept].slice(-MOST_KEPT))));
  try {
    return (await pick()).map(({ path }) => path);
  } finally {
    inBackground("picked", async () => {
      await inTurn(async () => write((await read()).filter((other) => other.id !== id)));
      openForms.delete(id);
    });
  }
}

/** Puts others, or none, in the place of each picture. A gallery goes with its last one. */
function replacePictures(post: PostLists, replace: (picture: ImageReference) => ImageReference[]): PostLists {
  const replaceIn = (items: PostContentItem[]) =>
    items.flatMap((item) => {
      if (item.type !== viewType.IMAGE) return item;
      const value = item.value.flatMap(replace);
      return value.length > 0 ? { ...item, value } : [];
    });
  return {
    ...post,
    mainContent: replaceIn(post.mainContent),
    additionalContent: replaceIn(post.additionalContent),
  };
}

const localPictures = ({ mainContent, additionalContent }: PostLists) =>
  [...mainContent, ...additionalContent]
    .flatMap((item) => (item.type === viewType.IMAGE ? item.value : []))
    .filter((picture) => typeof picture === "string" && files.isAppPath(picture)) as string[];

async function latePictures(): Promise<string[]> {
  const result = await pickers.latePictures();
  return result.status === "picked" ? result.files.map(({ path }) => path) : [];
}

const withLatePictures = ({ post, withPictures }: KeptPost, late: string[]) =>
  withPictures && late.length > 0
    ? replacePictures(withPictures, (picture) => (picture === PICKED ? late : [picture]))
    : post;

/**
 * For a start of the app: the pictures of the posts that were lost. The last picker's result comes now or never, and
 * belongs to no later post.
 */
export function findLostPictures(): Promise<string[]> {
  return inTurn(async () => {
    const late = await latePictures();
    const posts = (await read()).map((kept) => ({
      id: kept.id,
      subject: kept.subject,
      post: withLatePictures(kept, late),
    }));
    if (posts.length > 0) await write(posts);
    return posts.flatMap(({ post }) => localPictures(post));
  });
}

/**
 * Offers the post that was lost for the same subject, without the pictures that are gone. Once `takeUp` has accepted
 * it, it is forgotten.
 */
export function offerLostPost(subject: string, takeUp: (lost: PostLists) => boolean): Promise<void> {
  const isLost = (kept: KeptPost) => kept.subject === subject && !openForms.get(kept.id)?.();
  return inTurn(async () => {
    const lost = (await read()).findLast(isLost);
    if (!lost) return;
    // Android may have taken down only the screens, which makes no new start of the app.
    const post = withLatePictures(lost, lost.withPictures ? await latePictures() : []);
    const gone = new Set<ImageReference>();
    for (const path of localPictures(post)) if (!(await files.exists(path))) gone.add(path);

    const isTaken = takeUp(replacePictures(post, (picture) => (gone.has(picture) ? [] : [picture])));
    // Read again, as the session may have ended meanwhile.
    const posts = await read();
    await write(
      isTaken
        ? posts.filter((kept) => !isLost(kept))
        : posts.map((kept) => (kept.id === lost.id ? { id: kept.id, subject, post } : kept)),
    );
  });
}
