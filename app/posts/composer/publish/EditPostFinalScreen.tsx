/*
 * Publishes changes to an existing post in the community it already belongs to. There is no
 * picking step and no way back to a community list is passed, so the form shows the community as
 * fixed.
 */
import { useRef } from "react";
import { HeaderTextButton } from "@/components/buttons/HeaderTextButton";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { PostPublishForm, type PostPublishHandle } from "./PostPublishForm";

export function EditPostFinalScreen({ route: { params } }: ScreenProps<"EditPostFinal">) {
  // Joins the header button to the form, which are siblings here: a press calls the handle that
  // the form fills in.
  const form = useRef<PostPublishHandle>(null);
  return (
    <ScreenContainer
      edgeToEdge
      headerTitle={translate("Edit Post")}
      goBack={NavigationService.goBack}
      rightContent={
        <HeaderTextButton
          title={translate("Post").toUpperCase()}
          onPress={() => form.current?.onActionPost()}
        />
      }
    >
      <PostPublishForm ref={form} post={params} communityInfo={params.cmnt} postInfo={params.postInfo} />
    </ScreenContainer>
  );
}
