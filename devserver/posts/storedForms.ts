// The forms in which apps old and new have stored a post's content, for the seed.
import type { PostContent } from "./posts";

type Content = Partial<PostContent>;
/**
 * The type number tells which shape value has, so the two must be set together, as the builders
 * below do.
 */
type Entry = { value: unknown; type: number };

const WEBSITE = { id: "0000", name: "Website URL", icon: 1 };

export const entry = {
  text: (value: string): Entry => ({ value, type: 0 }),
  images: (...value: string[]): Entry => ({ value, type: 1 }),
  video: (url: string, metadata: object): Entry => ({ value: { url, metadata }, type: 2 }),
  location: (latitude: number, longitude: number, mapInfo: object): Entry => ({
    value: { latitude, longitude, mapInfo },
    type: 3,
  }),
  // The button follows the caption: "Read the tips" sets showButtonView, while a link given
  // without a caption leaves it false.
  link: (url: string, metadata: object, caption = ""): Entry => ({
    value: { url, caption, type: WEBSITE, showButtonView: caption !== "", metadata },
    type: 4,
  }),
};

/**
 * Each name gets its own DATA element, all inside one IMG, and gallery puts the whole before the
 * text.
 */
const imagePrefix = (names: string[]) =>
  `<IMG>${names.map((name) => `<DATA><IMGLIST>${name}</IMGLIST></DATA>`).join("")}</IMG>`;

/** Markup alone, as written before there was a JSON form. */
export const markup = {
  gallery: (text: string, ...names: string[]): Content => ({ postDesc: imagePrefix(names) + text }),
  video: (text: string, url: string): Content => ({ postDesc: `<DATA><VID>${url}</VID></DATA>${text}` }),
  // Differs from video in lacking the DATA wrapper.
  oldVideo: (text: string, url: string): Content => ({ postDesc: `<VID>${url}</VID>${text}` }),
  location: (text: string, latitude: number, longitude: number): Content => ({
    postDesc: `<LOC>${latitude},${longitude}</LOC>${text}`,
  }),
  link: (postDesc: string, webUrl: string, webUrlCaption = ""): Content => ({
    postDesc,
    webUrl,
    webUrlCaption,
    webUrlType: WEBSITE.id,
  }),
  // The kind completes the tag name, so TXT becomes ADDITIONALTXT.
  sections: (...sections: [kind: "TXT" | "IMG" | "VIDEO", value: string][]): Content => {
    const entries = sections.map(
      ([kind, value]) => `<DATA><ADDITIONAL${kind}>${value}</ADDITIONAL${kind}></DATA>`,
    );
    return {
      additionalText: `<ADDITIONALMEDIA>${entries.join("")}</ADDITIONALMEDIA>`,
      additionalTextFlag: true,
    };
  },
};

/**
 * The flag is written even when there is nothing additional. Placed after markup.sections in a
 * row, a call without additional entries would therefore set it back to false.
 */
export const json = (mainContent: Entry[], additionalContent: Entry[] = []): Content => ({
  postDescExtra: JSON.stringify({ mainContent, additionalContent }),
  additionalTextFlag: additionalContent.length > 0,
});

/**
 * Stores the array itself, without the object that names mainContent and additionalContent.
 */
export const bareList = (...entries: Entry[]): Content => ({ postDescExtra: JSON.stringify(entries) });

export const plain = (postDesc: string): Content => ({ postDesc });

/** Pictures as today's app stores them: in both forms. */
export const photos = (text: string, ...names: string[]): Content => ({
  ...markup.gallery(text, ...names),
  ...json([entry.images(...names)]),
});

export const article = (postTitle: string): Content => ({ postType: "ARTICLE", postTitle });
