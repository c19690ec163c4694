// Demo pictures are drawn when they are first downloaded; their file names say what to draw.

export const SCENES = [
  "lake",
  "mountains",
  "beach",
  "forest",
  "garden",
  "city",
  "market",
  "coffee",
  "noodles",
  "books",
  "bicycle",
  "music",
] as const;
export type Scene = (typeof SCENES)[number];

export const EMBLEMS = [
  "heart",
  "home",
  "leaf",
  "sun",
  "cap",
  "book",
  "cup",
  "camera",
  "note",
  "bolt",
  "paw",
  "peak",
  "wave",
  "star",
  "bowl",
  "robot",
] as const;
export type Emblem = (typeof EMBLEMS)[number];

export const SPLASH_PARTS = ["classic", "emblem", "background", "bottom"] as const;
export type SplashPart = (typeof SPLASH_PARTS)[number];

/** A portrait; every number gives another person. */
export const avatarPicture = (person: number) => `demo-avatar-${person}.png`;

/** A 3:2 illustration for posts, covers, events and items; every variant has its own light and layout. */
export const scenePicture = (scene: Scene, variant = 0) => `demo-scene-${scene}-${variant}.png`;

/** A square logo; every variant has another colour. */
export const logoPicture = (emblem: Emblem, variant = 0) => `demo-logo-${emblem}-${variant}.png`;

/** A wide banner with a short headline of letters, digits and blanks. */
export const bannerPicture = (scene: Scene, headline: string) =>
  `demo-banner-${scene}-${headline.replaceAll(" ", "-")}.png`;

export const splashPicture = (scene: Scene, part: SplashPart) => `demo-splash-${scene}-${part}.png`;

/** A street map with a marker in the middle. */
export const mapPicture = (variant = 0) => `demo-map-${variant}.png`;
