/*
 * Opens the post editor on a stored post, taking the post and its community from the route's
 * params.
 */
import { translate } from "@/core/i18n/translate";
import type { ScreenProps } from "@/navigation/routeParams";
import { PostEditor } from "./PostEditor";

export function EditPostScreen({ route: { params } }: ScreenProps<"EditPost">) {
  return (
    <PostEditor headerTitle={translate("Edit Post")} cmntInfo={params.cmnt} postInfo={params.postInfo} />
  );
}
