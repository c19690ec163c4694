/*
 * Draws single components of the app outside their screens, from the records that a server or the
 * chat database would give, and reports the text, height and error of each. `draw` awaits the
 * builders in `views`, mounts all the elements in one go, waits a frame, and only then runs the
 * function that `mount` returned for each. The results keep the order of the drawings asked for.
 * The views share the running app's own `store`, so what they read or dispatch is its real state.
 */
import type { ReactElement } from "react";
import { flushSync } from "react-dom";
import { createRoot } from "react-dom/client";
import { SafeAreaProvider } from "react-native-safe-area-context";
import { Provider } from "react-redux";
import type { ChatContentBean } from "@/chat/database/messages/ChatContentBean";
import { mapIMessageBean } from "@/chat/engine/records/IMessageBean";
import { ChatRoom } from "@/chat/room/ChatRoom";
import { MessageRow } from "@/chat/room/messages/MessageRow";
import { HtmlView } from "@/components/html/HtmlView";
import { store } from "@/core/root/appStore";
import { EventCard } from "@/events/card/EventCard";
import { mapEventBean, type ServerEvent } from "@/events/EventBean";
import type { CommentBean } from "@/posts/details/CommentBean";
import { PostDetailsHeader } from "@/posts/details/header/PostDetailsHeader";
import { CommentCard } from "@/posts/model/comments/CommentCard";
import { processSinglePostListMedia } from "@/posts/model/mediaSplit";
import { mapPostBean, type ServerPost } from "@/posts/model/PostBean";
import { PostCard } from "@/posts/model/PostCard";

/**
 * The width sizes the box as well as the safe area's frame, so the two agree. The height only goes
 * into the frame: the box grows with its content, which is what `offsetHeight` measures.
 */
const PHONE = { x: 0, y: 0, width: 375, height: 812 };
const NONE = { top: 0, right: 0, bottom: 0, left: 0 };

const nothing = () => {};
/**
 * Returns a promise, unlike `nothing`, for handlers whose result may be awaited.
 */
const later = async () => {};

/** What a journey can have drawn by itself, from the record that the app would receive. */
const views = {
  text: async (html: string) => <HtmlView html={html} />,
  card: async (post: ServerPost) => <PostCard postInfo={mapPostBean(post)} />,
  details: async (post: ServerPost) => (
    <PostDetailsHeader postInfo={processSinglePostListMedia(mapPostBean(post))} onTapLike={nothing} />
  ),
  comment: async (comment: CommentBean) => (
    <CommentCard
      commentId=""
      comment={comment.comment}
      creatorDisplayName={comment.userId}
      postDate={comment.createDt}
      attachmentFileName={comment.attachmentFileName}
      setBlockList={nothing}
      reportAction={nothing}
      handleEditComment={nothing}
      handleDeleteComment={later}
    />
  ),
  event: async (event: ServerEvent) => (
    <EventCard
      eventInfo={mapEventBean(event)}
      actions={{
        onPressEvent: nothing,
        onPressActionLike: later,
        onRSVPAction: later,
        onPressEventComment: nothing,
        onPressViewAttendees: nothing,
        onPressMore: nothing,
      }}
    />
  ),
  // Mapping a chat row has to be awaited. As all builders are async, `draw` can treat this one
  // like the rest.
  message: async (row: ChatContentBean) => (
    <MessageRow
      room={new ChatRoom({ isPrivateChat: true, roomSeqId: row.chatgroupseqid })}
      message={await mapIMessageBean(row, "")}
      highlight={false}
      onOpenPicture={nothing}
    />
  ),
};

/**
 * A union of pairs derived from `views`, so that a name only goes with its own kind of record:
 * `["text", "Hi"]` fits, `["card", "Hi"]` does not. A builder added to `views` is accepted here
 * without further changes.
 */
export type Drawing = {
  [Name in keyof typeof views]: [view: Name, record: Parameters<(typeof views)[Name]>[0]];
}[keyof typeof views];

/** Puts a view on the page, at a phone's width. */
function mount(view: ReactElement) {
  const box = document.createElement("div");
  // Absolute, so that boxes mounted together lie over each other and none shifts another or the
  // app's own layout.
  box.style.cssText = `position: absolute; top: 0; width: ${PHONE.width}px`;
  document.body.append(box);
  let error: string | undefined;
  const root = createRoot(box, {
    // React removes the whole tree after an uncaught error, so the box is then empty and this text
    // tells why.
    onUncaughtError: (thrown) => {
      error = String(thrown);
    },
  });
  // Commits the first render before `mount` returns, so that the frame which `draw` waits for
  // comes after it.
  flushSync(() =>
    root.render(
      <SafeAreaProvider initialMetrics={{ frame: PHONE, insets: NONE }}>
        <Provider store={store}>{view}</Provider>
      </SafeAreaProvider>,
    ),
  );

  return function takeAway() {
    // Must be read before the unmount, which empties the box. `error` is read here too, so it
    // includes one thrown after the first render.
    const drawn = { text: box.textContent, height: box.offsetHeight, error };
    root.unmount();
    box.remove();
    return drawn;
  };
}

/** Draws each view by itself, and tells what came of it. */
export async function draw(drawings: Drawing[]) {
  // Nothing is mounted yet, so a builder that rejects fails the whole call without leaving boxes
  // on the page. The cast is needed because TypeScript can't tell that `name` and `record` come
  // from the same pair.
  const elements = await Promise.all(
    drawings.map(([name, record]) => (views[name] as (record: unknown) => Promise<ReactElement>)(record)),
  );
  const mounted = elements.map(mount);
  // Some views are built from their own size, which is known a frame later.
  await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
  return mounted.map((takeAway) => takeAway());
}
