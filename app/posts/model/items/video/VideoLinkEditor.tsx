/*
 * Shows the input for a video's address, opened with the stored one, with a delete board inside
 * it. It keeps no state of its own: the edited text leaves through `onEndEditing`, and storing it
 * is up to the host.
 */
import { translate } from "@/core/i18n/translate";
import type { VideoContent } from "@/posts/model/content/PostContentItem";
import { ContentActionBoard } from "@/posts/model/items/board/ContentActionBoard";
import { LinkInput } from "@/posts/model/items/links/LinkInput";

interface VideoLinkEditorProps {
  data: { value: VideoContent };
  onPressDelete?(): void;
  onEndEditing?(url: string): void;
}

export function VideoLinkEditor({ data, onPressDelete, onEndEditing }: VideoLinkEditorProps) {
  return (
    <LinkInput
      icon="logo-youtube"
      placeholder={translate("Paste the Youtube URL here")}
      initialText={data.value.url}
      onEndEditing={onEndEditing}
    >
      <ContentActionBoard onDelete={onPressDelete} />
    </LinkInput>
  );
}
