import type { Coordinate } from "@/platform/location/types";
import type { ImageReference } from "@/posts/model/content/imageReference";
import type { viewType, WebContent } from "@/posts/model/content/PostContentItem";

/** A tap on a content item: its kind, and what a screen needs to open it. */
export type MediaTap =
  | [type: viewType.IMAGE, value: { key: number; value: ImageReference[] }]
  | [type: viewType.VIDEO, url: string]
  | [type: viewType.LOCATION, value: Coordinate]
  | [type: viewType.WEB, value: WebContent];

export type OnTapMedia = (...tap: MediaTap) => void;
