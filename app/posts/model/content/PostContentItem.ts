import type { AddressDetails } from "@/store/actions/mapLocation";
import type { ImageReference } from "./imageReference";
import type { StoredLinkType } from "./linkTypes";

/** The numbers are stored with every post. */
export enum viewType {
  TEXT = 0,
  IMAGE = 1,
  VIDEO = 2,
  LOCATION = 3,
  WEB = 4,
  ATTACHMENT = 5,
  EMPTY = 6,
}

export interface LinkMetadata {
  image?: string;
  title?: string;
  siteName?: string;
}

export interface VideoContent {
  url: string;
  /** Absent or "" until a preview is known. */
  metadata?: LinkMetadata | "";
}

export interface LocationContent {
  latitude: number;
  longitude: number;
  /** The map snapshot. Never stored. */
  uri?: string;
  mapInfo?: AddressDetails;
}

export interface WebContent {
  url: string;
  caption?: string;
  /** The link type's row or only its id; "" when none was chosen. Read it with `linkTypeId`. */
  type?: StoredLinkType | string;
  /** A caption button, in place of a link preview. */
  showButtonView?: boolean;
  metadata?: LinkMetadata | "";
}

type Content<Image> =
  | { type: viewType.TEXT; value: string }
  | { type: viewType.IMAGE; value: Image[] }
  | { type: viewType.VIDEO; value: VideoContent }
  | { type: viewType.LOCATION; value: LocationContent }
  | { type: viewType.WEB; value: WebContent }
  | { type: viewType.EMPTY; value: "" };

/** An item of the main content or an additional section. The editor numbers its items. */
export type PostContentItem = Content<ImageReference> & { id?: number };

/** An item whose pictures are the server's file names, as the stored forms hold them. */
export type StoredContentItem = Content<string>;
