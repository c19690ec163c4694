// The prefix of `postDesc` and the web link fields: one main medium, for posts without the JSON form.
import type { PostMedia } from "@/posts/model/PostBean";
import { readCoordinate } from "./jsonForm";
import { linkTypeId } from "./linkTypes";
import { type StoredContentItem, viewType } from "./PostContentItem";
import { childElements, childrenNamed, parseLooseXml, textOf } from "./xml";

/** The address in a stored video reference, which older writers wrapped in one or two link elements. */
function videoAddress(reference: string): string | undefined {
  const root = parseLooseXml(reference, ["DATA", "a"]);
  if (root?.name === "a") return textOf(root);
  if (root?.name !== "DATA") return reference.replace("<DATA>", "").replace(/<\/DATA>$/, "");

  const [link] = childrenNamed(root, "a");
  if (link) return textOf(childrenNamed(link, "a")[0] ?? link);
  return childElements(root).length === 0 ? textOf(root) : undefined;
}

/** The item for what the media split found. */
export function readMediaPrefix({
  mediaImage,
  coordinate,
  mediaVideo,
}: PostMedia): StoredContentItem | undefined {
  if (mediaImage) return { type: viewType.IMAGE, value: mediaImage };

  const [latitude, longitude] = coordinate?.split(",") ?? [];
  const place = readCoordinate(latitude, longitude);
  if (place) return { type: viewType.LOCATION, value: { ...place, uri: "" } };

  const url = mediaVideo && videoAddress(mediaVideo);
  return url ? { type: viewType.VIDEO, value: { url } } : undefined;
}

export interface MediaMarkup {
  /** The prefix followed by the post text. */
  desc: string;
  webUrl: string;
  webUrlCaption: string;
  webUrlType: string;
  /** 0 for a caption button or no link, 1 for a link preview. */
  webUrlThumbnail: 0 | 1;
}

/** This form has room for one medium: pictures come first, then a video, a web link, a location. */
export function writeMediaMarkup(main: readonly StoredContentItem[], text: string): MediaMarkup {
  const withPrefix = (prefix: string): MediaMarkup => ({
    desc: prefix + text,
    webUrl: "",
    webUrlCaption: "",
    webUrlType: "",
    webUrlThumbnail: 0,
  });

  const names = main.find((item) => item.type === viewType.IMAGE)?.value;
  if (names) {
    return withPrefix(
      `<IMG>${names.map((name) => `<DATA><IMGLIST>${name}</IMGLIST></DATA>`).join("")}</IMG>`,
    );
  }

  const video = main.filter((item) => item.type === viewType.VIDEO).find((item) => item.value.url)?.value;
  if (video) return withPrefix(`<DATA><VID>${video.url}</VID></DATA>`);

  const link = main.find((item) => item.type === viewType.WEB)?.value;
  if (link) {
    return {
      desc: text,
      webUrl: link.url,
      webUrlCaption: link.caption ?? "",
      webUrlType: linkTypeId(link.type),
      webUrlThumbnail: link.showButtonView ? 0 : 1,
    };
  }

  const place = main.find((item) => item.type === viewType.LOCATION)?.value;
  return withPrefix(place ? `<LOC>${place.latitude},${place.longitude}</LOC>` : "");
}
