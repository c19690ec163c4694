/*
 * Holds the post while it is being written and gives the view its actions: editing, adding media,
 * marking a place, saving a draft and publishing. A tapped tool goes from `pressTool` to
 * `applyTool`, and the new item becomes a change of the post through `withEntry` or `withMedium`.
 * Pictures and places arrive later, so these changes are functions of the post held at that time.
 * Drafts and publishing share `send` and one writer.
 */
import { useRef, useState } from "react";
import { Keyboard } from "react-native";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { useLeaveQuestion } from "@/components/hooks/useLeaveQuestion";
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { translate } from "@/core/i18n/translate";
import { openImagePicker } from "@/core/media/pickMedia";
import type { Coordinate } from "@/platform/location/types";
import { checkRequiredTexts } from "@/posts/composer/ComposedPost";
import {
  type ItemOf,
  inList,
  type PostLists,
  withChangedItem,
  withPicture,
} from "@/posts/composer/itemLists";
import { prepareMarkerModal, readMarkedPlace } from "@/posts/composer/location/markerPlace";
import { askToReplaceMedium, askToSaveDraft } from "@/posts/composer/questions";
import { usePickedPictures } from "@/posts/composer/usePickedPictures";
import type { PushFlag } from "@/posts/composer/write/api";
import { createPostWriter } from "@/posts/composer/write/postWriter";
import { type PostContentItem, viewType } from "@/posts/model/content/PostContentItem";
import { BLANK_POST, freeTextEntries, type OneStepPost, sendOneStepPost } from "./OneStepPost";
import { useActiveArea } from "./useActiveArea";

export type Tool = Exclude<viewType, viewType.ATTACHMENT | viewType.EMPTY>;
type Change = (post: OneStepPost) => OneStepPost;

/**
 * A pick without a result becomes an empty list, since `addPictures` expects a list of paths.
 */
async function pickPicture() {
  const sources = { camera: true, photo: true };
  const picked = await openImagePicker({ title: translate("Select Photos"), sources });
  return picked ? [picked] : [];
}

export function useCreatePostForm(community: CommunityItem) {
  const [post, setPost] = useState(BLANK_POST);
  // This is also the open flag of the marker modal: undefined means closed, and the zero
  // coordinate passed then only fills the prop.
  const [markerStart, setMarkerStart] = useState<Coordinate>();
  // React calls the function once, so the same writer, with its busy state, lasts as long as the
  // form.
  const [writer] = useState(createPostWriter);
  const ownScreen = useOwnScreen();
  const active = useActiveArea();
  // Counting from -1 gives the first item id 0. The count only goes up, so the id of a removed
  // item is not given out again.
  const lastId = useRef(-1);

  const numbered = (item: PostContentItem) => ({ ...item, id: ++lastId.current });
  const change = (changes: Partial<OneStepPost>) => setPost((held) => ({ ...held, ...changes }));
  const changeList = (...changes: Parameters<typeof inList>) => setPost(inList(...changes));

  function rest() {
    Keyboard.dismiss();
    active.activate(undefined);
  }

  const addPictures = usePickedPictures<OneStepPost>({
    subject: `one step in ${community.cmntId}`,
    post,
    // The inputs write each change straight into `post`, so no typing is left to finish.
    finishTyping: () => post,
    change: setPost,
    numbered,
    takeUp: setPost,
  });

  // The id is drawn outside the update, so running the update twice, as React's strict mode does,
  // gives the same item. Two held pictures and one new one make a gallery of three under the held
  // id; in other cases the new item takes the place of the list, which keeps it at one medium.
  function withMedium(item: PostContentItem): Change {
    const added = numbered(item);
    return inList("mainContent", ([held]) =>
      held?.type === viewType.IMAGE && item.type === viewType.IMAGE
        ? [{ ...held, value: [...held.value, ...item.value] }]
        : [added],
    );
  }

  function withEntry(item: PostContentItem): Change {
    const added = numbered(item);
    // This sets an id aside for the free text, used only if there is some. With "abc" in the free
    // input, adding a video gives the text "abc", then the video, and empties `freeText`.
    const typed = numbered({ type: viewType.TEXT, value: "" });
    return (held) => {
      const last = held.additionalContent.at(-1);
      // Of two taps in one, the second finds the empty text that the first has added.
      if (item.type === viewType.TEXT && last?.type === viewType.TEXT && last.value === "") return held;
      const entries = freeTextEntries(held).map((entry) => ({ ...entry, id: typed.id }));
      return { ...held, freeText: "", additionalContent: [...held.additionalContent, ...entries, added] };
    };
  }

  // Typed kinds are added at once as empty items, while pictures wait for the picker. A location
  // does not use `withItem`: it opens the modal, and `setLocation` adds the place later.
  async function applyTool(type: Tool, withItem: (item: PostContentItem) => Change) {
    rest();
    const add = (item: PostContentItem) => setPost(withItem(item));
    if (type === viewType.TEXT) return add({ type, value: "" });
    if (type === viewType.VIDEO) return add({ type, value: { url: "" } });
    if (type === viewType.WEB) return add({ type, value: { url: "", caption: "" } });
    if (type === viewType.LOCATION) return prepareMarkerModal(setMarkerStart);
    return addPictures(pickPicture, (value) => withItem({ type, value }));
  }

  // The post is the one of the current render; the push flag comes from the writer when it sends.
  const send = (isDraft: boolean) => (pushFlag: PushFlag) =>
    sendOneStepPost(post, { cmntId: community.cmntId, pushFlag, isDraft });

  // Only the title and the description count here, not the media or the additional entries.
  const isWorthADraft = post.postTitle !== "" || post.postDescription !== "";
  /** Leaves the form. */
  function savePost(leave = () => ownScreen.close()) {
    // While the writer is busy, neither a draft is saved nor the form left.
    if (writer.isBusy()) return;
    if (isWorthADraft) askToSaveDraft(() => writer.saveDraft(send(true), leave), leave);
    else leave();
  }
  useLeaveQuestion(isWorthADraft, savePost);

  return {
    post,
    active,
    change,
    changeList,

    changeItem: <Item extends PostContentItem>(list: keyof PostLists, item: Item, value: Item["value"]) =>
      changeList(list, (items) => withChangedItem(items, item, () => value)),

    async changePicture(list: keyof PostLists, gallery: ItemOf<viewType.IMAGE>, position: number) {
      await addPictures(pickPicture, ([path]) =>
        inList(list, (items) => withPicture(items, gallery, position, path)),
      );
      // The area is closed only after the picking is over, unlike in `applyTool`, which closes it
      // first.
      rest();
    },

    pressTool(tool: Tool) {
      // Anything but the main box means the additional entries, which take any number of items.
      // The main box takes an item directly when it is empty or when pictures join pictures; a
      // second video, for example, leads to the question first.
      if (active.area !== "main") return applyTool(tool, withEntry);
      const present = post.mainContent[0]?.type;
      const joinsGallery = present === viewType.IMAGE && tool === viewType.IMAGE;
      if (present === undefined || joinsGallery) return applyTool(tool, withMedium);
      askToReplaceMedium(present, () => {
        // The old medium goes as soon as the replacement is confirmed, before a picker or the
        // marker modal opens.
        change({ mainContent: [] });
        return applyTool(tool, withMedium);
      });
    },

    markerModal: {
      modalVisible: markerStart !== undefined,
      location: markerStart ?? { latitude: 0, longitude: 0 },
      closeDisplay: () => setMarkerStart(undefined),
      // Reading the place takes time and may give nothing, in which case the post stays as it is.
      async setLocation(coordinate: Coordinate) {
        const value = await readMarkedPlace(coordinate);
        if (value) setPost(withMedium({ type: viewType.LOCATION, value }));
      },
    },

    createPost() {
      // A failed check stops here, before the writer is started.
      if (!checkRequiredTexts(post, true)) return;
      void writer.publish({
        community,
        pinPost: post.pinPost,
        send: send(false),
        onDone: () => ownScreen.close(),
        pushQuestionDelay: 500,
      });
    },

    // The wrapper drops any argument, so that a press event, for instance, is not taken for
    // `leave`.
    savePost: () => savePost(),
  };
}

export type Form = ReturnType<typeof useCreatePostForm>;
