import { useScreenInFront } from "@/components/hooks/useScreenInFront";
import type { LinkMetadata, VideoContent } from "@/posts/model/content/PostContentItem";
import type { LinkPreview } from "@/posts/model/items/links/fetchLinkPreview";
import { useLinkPreview } from "@/posts/model/items/links/useLinkPreview";

export interface VideoPreviewProps {
  data: { value: VideoContent };
  /** Never fetch: without stored metadata the address stands as the title. */
  disableLinkPreviewCalling?: boolean;
  /** Told what was fetched, or the fallback when the page gave nothing. */
  onDoneRetrieveMetaData?(metadata: LinkPreview): void;
}

const toVideoMetadata = (url: string, { image, title, siteName }: LinkPreview): LinkPreview => ({
  image,
  title: title || url,
  siteName: siteName === "" || siteName.includes(".com") ? siteName : `${siteName}.com`,
});

/** What a video's card shows; nothing while that is still being fetched. */
export function useVideoPreview(props: VideoPreviewProps): LinkMetadata | undefined {
  const { url, metadata } = props.data.value;
  const inFront = useScreenInFront();
  const fetches = !metadata && !props.disableLinkPreviewCalling;
  const fetched = useLinkPreview(url, fetches && inFront, (preview) =>
    props.onDoneRetrieveMetaData?.(toVideoMetadata(url, preview)),
  );

  if (metadata) return { ...metadata, title: metadata.title || url };
  return fetches ? fetched && toVideoMetadata(url, fetched) : { title: url };
}
