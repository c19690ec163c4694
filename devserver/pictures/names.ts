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

/** Logo emblems and their glyphs in the Material Community icon font. */
export const EMBLEMS = {
  bike: "bike",
  bolt: "lightning-bolt",
  book: "book-open-variant",
  bowl: "noodles",
  bread: "baguette",
  brush: "palette",
  camera: "camera",
  cap: "school",
  chess: "chess-knight",
  code: "code-braces",
  cup: "coffee",
  family: "human-male-female-child",
  hands: "hand-heart",
  heart: "heart",
  home: "home-group",
  leaf: "leaf",
  megaphone: "bullhorn",
  note: "music",
  paw: "paw",
  peak: "image-filter-hdr",
  robot: "robot-happy",
  shop: "storefront",
  shuttle: "badminton",
  sprout: "sprout",
  star: "star",
  sun: "weather-sunset",
  tools: "hammer-wrench",
  wave: "waves",
} as const;
export type Emblem = keyof typeof EMBLEMS;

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
