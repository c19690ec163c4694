/*
 * Opens the post editor without a stored post, so it starts a new one. The route may come without
 * params, which leaves the type and the community undefined.
 */
import { Icon } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import type { ScreenProps } from "@/navigation/routeParams";
import { PostEditor } from "./PostEditor";

export function CreatePostV2Screen({ route: { params } }: ScreenProps<"CreatePostV2">) {
  return (
    <PostEditor
      headerTitle={translate("Create Post")}
      backIcon={<Icon name="close" />}
      postType={params?.selectedPostType}
      cmntInfo={params?.cmnt}
    />
  );
}
