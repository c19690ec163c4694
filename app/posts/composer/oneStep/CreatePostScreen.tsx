/*
 * Joins the community picker and the post form in one screen and connects the header to the form.
 * The form is reached through a ref created here, which travels through the picker as an ordinary
 * prop.
 */
import { type Ref, useRef } from "react";
import { HeaderTextButton } from "@/components/buttons/HeaderTextButton";
import { HOCCmntSelectionScreen } from "@/components/communityPicker/HOCCmntSelectionScreen";
import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { ComposerFrame } from "@/posts/composer/ComposerFrame";
import { CreatePostForm, type CreatePostFormHandle } from "./CreatePostForm";

/**
 * Built once, outside the screen. A component made during render would be a new type each time,
 * and React would throw away the form with its state.
 */
const Steps = HOCCmntSelectionScreen<{ form: Ref<CreatePostFormHandle> }>(
  ({ form, selectedCommunity, backToCommunityList }) => (
    <CreatePostForm ref={form} community={selectedCommunity} communityBack={backToCommunityList} />
  ),
);

export function CreatePostScreen({ route }: ScreenProps<"CreatePost">) {
  const form = useRef<CreatePostFormHandle>(null);
  // Without a mounted form the ref is null and back just leaves. Otherwise `savePost` decides
  // whether to ask about a draft first.
  const back = () => (form.current ? form.current.savePost() : NavigationService.goBack());
  return (
    <ComposerFrame>
      <Steps
        form={form}
        searchMode="P"
        parentCmntId={route.params?.cmnt?.cmntId}
        communitySearchPlaceholder={translate("Search a community to post to...")}
        headerTitle={translate("Create New Post")}
        headerBackAction={back}
        headerRightContent={
          <HeaderTextButton title={translate("Post")} onPress={() => form.current?.createPost()} />
        }
      />
    </ComposerFrame>
  );
}
