import { useState, useSyncExternalStore } from "react";
import { Keyboard } from "react-native";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { useLeaveQuestion } from "@/components/hooks/useLeaveQuestion";
import { useOneAtATime } from "@/components/hooks/useOneAtATime";
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { delay } from "@/core/delay";
import { openMultipleImagePicker } from "@/core/media/pickMedia";
import { NavigationService } from "@/navigation/NavigationService";
import { checkRequiredTexts } from "@/posts/composer/ComposedPost";
import type { PutPictures } from "@/posts/composer/lostPosts";
import { isArticle, type NewPostType, newPostType } from "@/posts/composer/newPostType";
import { askToSaveDraft } from "@/posts/composer/questions";
import { usePickedPictures } from "@/posts/composer/usePickedPictures";
import { createPostData } from "@/posts/composer/write/createPostData";
import { createPostWriter } from "@/posts/composer/write/postWriter";
import { type PostContentItem, viewType } from "@/posts/model/content/PostContentItem";
import { createUnfinishedFields } from "@/posts/model/items/links/unfinishedFields";
import type { PostBean } from "@/posts/model/PostBean";
import {
  blankContent,
  type EditorContent,
  isBlank,
  processEditPostMediaList,
  toComposedPost,
} from "./EditorContent";
import { createEditorStore } from "./editorStore";

export interface PostEditorInput {
  /** The type that a new post starts with. */
  postType?: NewPostType;
  cmntInfo?: CommunityItem;
  /** The stored post or draft to edit. It is read once. */
  postInfo?: PostBean;
}

export function usePostEditor({ postType = newPostType.SHORT_POST, cmntInfo, postInfo }: PostEditorInput) {
  const [store] = useState(() =>
    createEditorStore(postInfo ? processEditPostMediaList(postInfo) : blankContent(postType)),
  );
  const [writer] = useState(createPostWriter);
  const ownScreen = useOwnScreen();
  const [unfinishedFields] = useState(createUnfinishedFields);
  const content = useSyncExternalStore(store.subscribe, store.get);
  const [showsToolBar, setShowsToolBar] = useState(!isArticle(postType));
  // A stored post without a type is shown as an article, but asked for a title only on the next screen.
  const [needsTitle, setNeedsTitle] = useState(isArticle(postType) || postInfo?.postType === "ARTICLE");

  /** Takes what is still being typed into a link field, and gives the content with it. */
  function finishTyping() {
    unfinishedFields.finish();
    Keyboard.dismiss();
    return store.get();
  }

  function changePostType(chosen: NewPostType) {
    store.change({ postType: chosen });
    setShowsToolBar(!isArticle(chosen));
    setNeedsTitle(isArticle(chosen));
  }

  const addPictures = usePickedPictures<EditorContent>({
    // What was changed elsewhere since is another text, which a lost one must not replace.
    subject: postInfo
      ? `post ${postInfo.postId ?? ""}, draft ${postInfo.postSaveId ?? ""}, of ${postInfo.modifyDt ?? ""}`
      : `new in ${cmntInfo?.cmntId ?? "any"}`,
    post: content,
    finishTyping,
    change: store.update,
    numbered: store.numbered,
    takeUp(lost) {
      if (lost.postType !== store.get().postType) changePostType(lost.postType);
      store.change(lost);
    },
  });

  /** As it is published. */
  function composed() {
    const post = toComposedPost(store.get());
    const isFilled = ({ type }: PostContentItem) => type !== viewType.EMPTY;
    return { ...post, additionalContent: post.additionalContent.filter(isFilled) };
  }

  const createSavePost = () =>
    createPostData(toComposedPost(store.get()), { community: cmntInfo, postInfo, isDraft: true });

  function onActionBack(leave = () => ownScreen.close()) {
    if (writer.isBusy()) return;
    if (isBlank(finishTyping())) leave();
    else askToSaveDraft(() => writer.saveDraft(createSavePost, leave), leave);
  }
  useLeaveQuestion(!isBlank(content), onActionBack);

  return {
    store,
    content,
    unfinishedFields,
    finishTyping,
    showsToolBar,
    setShowsToolBar,

    changePostType,

    /** Lets the member pick up to `limit` pictures. `put` says how they get into the post. */
    addPictures: (limit: number, put: PutPictures<EditorContent>) =>
      addPictures(() => openMultipleImagePicker({ mediaType: "photo", selectionLimit: limit }), put),

    proceedToNextPage: useOneAtATime(async () => {
      finishTyping();
      const post = composed();
      // The keyboard gets a head start on the next screen.
      await delay(100);
      if (writer.isBusy() || !checkRequiredTexts(post, needsTitle)) return;

      const params = {
        ...post,
        latest: composed,
        additionalTextFlag: post.additionalContent.length > 0,
        postInfo,
      };
      if (postInfo && cmntInfo?.cmntId)
        NavigationService.push("EditPostFinal", { ...params, cmnt: cmntInfo });
      else NavigationService.push("CreatePostFinal", { ...params, cmnt: cmntInfo });
    }),

    onActionBack: () => onActionBack(),
  };
}

export type Editor = ReturnType<typeof usePostEditor>;
