export interface PostLinkType {
  id: string;
  name: string;
  /** Part of the stored row, and meaningless outside the build that wrote it: choose pictures by `id`. */
  icon: number;
  urlScheme?: string;
  placeholder?: string;
}

/** A stored row. One of a type that this build lacks stays as it was written. */
export type StoredLinkType = Pick<PostLinkType, "id"> & Partial<PostLinkType>;

/** The App Bridge link types. A post stores the whole row in its JSON form, and the id in `webUrlType`. */
export const MockPostWebUrlSchemes: readonly PostLinkType[] = [
  { id: "0000", name: "Website URL", icon: 1 },
  { id: "0011", name: "Microsoft Word", icon: 2, urlScheme: "ms-word:ofv|u|", placeholder: "Word URL" },
  { id: "0021", name: "Microsoft Excel", icon: 3, urlScheme: "ms-excel:ofv|u|", placeholder: "Excel URL" },
  {
    id: "0031",
    name: "Microsoft PowerPoint",
    icon: 4,
    urlScheme: "ms-powerpoint:ofv|u|",
    placeholder: "PowerPoint URL",
  },
  { id: "0040", name: "Microsoft Teams", icon: 5, urlScheme: "", placeholder: "Paste Teams link here" },
  { id: "0070", name: "Zoom", icon: 6, urlScheme: "", placeholder: "Zoom Meeting URL" },
  { id: "0080", name: "NetFlix", icon: 7, urlScheme: "", placeholder: "Netflix URL" },
  { id: "0090", name: "Spotify", icon: 8, urlScheme: "", placeholder: "Spotify URL" },
  { id: "0100", name: "PDF", icon: 9, urlScheme: "", placeholder: "PDF URL" },
];

export const getPostWebURLSchemesData = (id: string | undefined) =>
  MockPostWebUrlSchemes.find((row) => row.id === id);

export const linkTypeId = (type: StoredLinkType | string | undefined) =>
  typeof type === "object" ? type.id : (type ?? "");
