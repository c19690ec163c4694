/*
 * Publishes a new post in two steps: the member picks a community, then sees the publish form for
 * it. The picker wrapper supplies the selected community and the way back to the list, while the
 * header's Post button reaches the form through a ref created in the screen.
 */
import { type Ref, useRef } from "react";
import { HeaderTextButton } from "@/components/buttons/HeaderTextButton";
import { HOCCmntSelectionScreen } from "@/components/communityPicker/HOCCmntSelectionScreen";
import { Icon } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";
import type { RouteParams, ScreenProps } from "@/navigation/routeParams";
import { PostPublishForm, type PostPublishHandle } from "./PostPublishForm";

/**
 * Wrapped once at module level: wrapping during render would give React a new component type each
 * time and remount the picker, losing its selection. The ref travels as the ordinary prop `form`,
 * through the wrapper to the publish form.
 */
const Steps = HOCCmntSelectionScreen<{ form: Ref<PostPublishHandle>; post: RouteParams["CreatePostFinal"] }>(
  ({ form, post, selectedCommunity, backToCommunityList }) => (
    <PostPublishForm
      ref={form}
      post={post}
      communityInfo={selectedCommunity}
      // A draft without a community comes this way too, and publishing has to remove it.
      postInfo={post.postInfo?.postSaveId ? post.postInfo : undefined}
      communityBack={backToCommunityList}
    />
  ),
);

export function CreatePostFinalScreen({ route: { params } }: ScreenProps<"CreatePostFinal">) {
  // Null while no publish form is mounted, so the optional call in the header button then does
  // nothing.
  const form = useRef<PostPublishHandle>(null);
  return (
    <Steps
      form={form}
      post={params}
      searchMode="P"
      parentCmntId={params.cmnt?.cmntId}
      communitySearchPlaceholder={translate("Search a community to post to...")}
      headerTitle={translate("Create New Post")}
      headerBackButton={<Icon name="chevron-back" color={Palette.color.COLOR_PLACEHOLDER_LIGHT_GREY} />}
      headerBackAction={NavigationService.goBack}
      headerRightContent={
        <HeaderTextButton title={translate("Post")} onPress={() => form.current?.onActionPost()} />
      }
    />
  );
}
