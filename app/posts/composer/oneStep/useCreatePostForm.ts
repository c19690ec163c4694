import { useRef, useState } from "react";
import { Keyboard } from "react-native";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { useLeaveQuestion } from "@/components/hooks/useLeaveQuestion";
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { translate } from "@/core/i18n/translate";
import { openImagePicker } from "@/core/media/pickMedia";
import type { Coordinate } from "@/platform/location/types";
import { checkRequiredTexts } from "@/posts/composer/ComposedPost";
import { type ItemOf, withChangedItem, withPicture } from "@/posts/composer/itemLists";
import { prepareMarkerModal, readMarkedPlace } from "@/posts/composer/location/markerPlace";
import { askToReplaceMedium, askToSaveDraft } from "@/posts/composer/questions";
import type { PushFlag } from "@/posts/composer/write/api";
import { createPostWriter } from "@/posts/composer/write/postWriter";
import { type PostContentItem, viewType } from "@/posts/model/content/PostContentItem";
import { BLANK_POST, freeTextEntries, type OneStepPost, sendOneStepPost } from "./OneStepPost";
import { useActiveArea } from "./useActiveArea";

export type Tool = Exclude<viewType, viewType.ATTACHMENT | viewType.EMPTY>;
type ListName = "mainContent" | "additionalContent";

async function pickPicture() {
  const sources = { camera: true, photo: true };
  return (await openImagePicker({ title: translate("Select Photos"), sources }))?.path;
}

export function useCreatePostForm(community: CommunityItem) {
  const [post, setPost] = useState(BLANK_POST);
  const [markerStart, setMarkerStart] = useState<Coordinate>();
  const [writer] = useState(createPostWriter);
  const ownScreen = useOwnScreen();
  const active = useActiveArea();
  const lastId = useRef(-1);

  const numbered = (item: PostContentItem) => ({ ...item, id: ++lastId.current });
  const change = (changes: Partial<OneStepPost>) => setPost((held) => ({ ...held, ...changes }));
  const changeList = (list: ListName, next: (items: PostContentItem[]) => PostContentItem[]) =>
    setPost((held) => ({ ...held, [list]: next(held[list]) }));

  function rest() {
    Keyboard.dismiss();
    active.activate(undefined);
  }

  function setMedium(item: PostContentItem) {
    const added = numbered(item);
    changeList("mainContent", ([held]) =>
      held?.type === viewType.IMAGE && item.type === viewType.IMAGE
        ? [{ ...held, value: [...held.value, ...item.value] }]
        : [added],
    );
  }

  function addEntry(item: PostContentItem) {
    const added = numbered(item);
    const typed = numbered({ type: viewType.TEXT, value: "" });
    setPost((held) => {
      const last = held.additionalContent.at(-1);
      // Of two taps in one, the second finds the empty text that the first has added.
      if (item.type === viewType.TEXT && last?.type === viewType.TEXT && last.value === "") return held;
      const entries = freeTextEntries(held).map((entry) => ({ ...entry, id: typed.id }));
      return { ...held, freeText: "", additionalContent: [...held.additionalContent, ...entries, added] };
    });
  }

  async function applyTool(type: Tool, add: (item: PostContentItem) => void) {
    rest();
    if (type === viewType.TEXT) return add({ type, value: "" });
    if (type === viewType.VIDEO) return add({ type, value: { url: "" } });
    if (type === viewType.WEB) return add({ type, value: { url: "", caption: "" } });
    if (type === viewType.LOCATION) return prepareMarkerModal(setMarkerStart);
    const path = await pickPicture();
    if (path) add({ type, value: [path] });
  }

  const send = (isDraft: boolean) => (pushFlag: PushFlag) =>
    sendOneStepPost(post, { cmntId: community.cmntId, pushFlag, isDraft });

  const isWorthADraft = post.postTitle !== "" || post.postDescription !== "";
  /** Leaves the form. */
  function savePost(leave = () => ownScreen.close()) {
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

    changeItem: <Item extends PostContentItem>(list: ListName, item: Item, value: Item["value"]) =>
      changeList(list, (items) => withChangedItem(items, item, () => value)),

    async changePicture(list: ListName, gallery: ItemOf<viewType.IMAGE>, position: number) {
      const path = await pickPicture();
      if (path) changeList(list, (items) => withPicture(items, gallery, position, path));
      rest();
    },

    pressTool(tool: Tool) {
      if (active.area !== "main") return applyTool(tool, addEntry);
      const present = post.mainContent[0]?.type;
      const joinsGallery = present === viewType.IMAGE && tool === viewType.IMAGE;
      if (present === undefined || joinsGallery) return applyTool(tool, setMedium);
      askToReplaceMedium(present, () => {
        change({ mainContent: [] });
        return applyTool(tool, setMedium);
      });
    },

    markerModal: {
      modalVisible: markerStart !== undefined,
      location: markerStart ?? { latitude: 0, longitude: 0 },
      closeDisplay: () => setMarkerStart(undefined),
      async setLocation(coordinate: Coordinate) {
        const value = await readMarkedPlace(coordinate);
        if (value) setMedium({ type: viewType.LOCATION, value });
      },
    },

    createPost() {
      if (!checkRequiredTexts(post, true)) return;
      void writer.publish({
        community,
        pinPost: post.pinPost,
        send: send(false),
        onDone: () => ownScreen.close(),
        pushQuestionDelay: 500,
      });
    },

    savePost: () => savePost(),
  };
}

export type Form = ReturnType<typeof useCreatePostForm>;
