import { devServerOrigin } from "@/platform/devServerOrigin";

// The bundler replaces `process.env.EXPO_PUBLIC_…` textually, so each one has to be spelt out.
const devServer = () => process.env.EXPO_PUBLIC_DEV_SERVER || devServerOrigin || "http://localhost:4000";
const withoutTrailingSlash = (origin: string) => origin.replace(/\/+$/, "");

/**
 * Every host, key and client id (docs/settings.md). The fall-backs are the development server's;
 * a release build never uses them, because app.config.ts refuses to build without the real values.
 */
export const settings = {
  get apiDomain(): string {
    return withoutTrailingSlash(process.env.EXPO_PUBLIC_API_DOMAIN || devServer());
  },
  get backupDomain(): string {
    return withoutTrailingSlash(process.env.EXPO_PUBLIC_BACKUP_DOMAIN || devServer());
  },
  get chatHost(): string {
    return process.env.EXPO_PUBLIC_CHAT_HOST || devServer().replace(/^\w+:\/\/|(:\d+)?\/*$/g, "");
  },
  get chatPort(): number {
    return Number(process.env.EXPO_PUBLIC_CHAT_PORT) || (process.env.EXPO_PUBLIC_CHAT_HOST ? 443 : 5222);
  },
  get chatIdDomain(): string {
    return process.env.EXPO_PUBLIC_CHAT_ID_DOMAIN || "chat.zarnel.test";
  },
  get chatKey(): string {
    return process.env.EXPO_PUBLIC_CHAT_KEY || "ZGV2ZWxvcG1lbnQta2V5LTAx";
  },
  get webToken(): string {
    return process.env.EXPO_PUBLIC_WEB_TOKEN || "0123456789abcdef".repeat(4);
  },
  get googleWebClientId(): string {
    return process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID || "development-client";
  },
  /** Fills the password field of a registration that only asks for a verdict. */
  get placeholderPassword(): string {
    return process.env.EXPO_PUBLIC_PLACEHOLDER_PASSWORD || "Pending1234";
  },
  /** The first half of the key that signs a hash for a hosted page. */
  get pageHashKey(): string {
    return process.env.EXPO_PUBLIC_PAGE_HASH_KEY || "development-page-hash-key-000001";
  },
  get publicIpUrl(): string {
    return process.env.EXPO_PUBLIC_IP_LOOKUP_URL || `${withoutTrailingSlash(devServer())}/plugins/PublicIp`;
  },
  get appStoreHost(): string {
    return process.env.EXPO_PUBLIC_APP_STORE_HOST || "store.test";
  },
  get partnerStorePath(): string {
    return process.env.EXPO_PUBLIC_PARTNER_STORE_PATH || "ezuna/id0000000000";
  },
  get plinkitTitle(): string {
    return process.env.EXPO_PUBLIC_PLINKIT_TITLE || "plinkit.test";
  },
  get streamingHost(): string {
    return process.env.EXPO_PUBLIC_STREAMING_HOST || "streaming.test";
  },
  get shortcutSites() {
    return {
      quran: process.env.EXPO_PUBLIC_QURAN_URL || "https://quran.test",
      mosques: process.env.EXPO_PUBLIC_MOSQUE_SEARCH_URL || "https://mosques.test",
      prayerTimes: process.env.EXPO_PUBLIC_PRAYER_TIMES_URL || "https://prayer-times.test",
      studentPortal: process.env.EXPO_PUBLIC_STUDENT_PORTAL_URL || "https://students.test",
      contentPortal: process.env.EXPO_PUBLIC_CONTENT_PORTAL_URL || "https://content.test",
    };
  },
  get youTubeEmbedOrigin(): string {
    return withoutTrailingSlash(process.env.EXPO_PUBLIC_YOUTUBE_EMBED_ORIGIN || devServer());
  },
  get youTubeShortDomain(): string {
    return process.env.EXPO_PUBLIC_YOUTUBE_SHORT_DOMAIN || "clips.test";
  },
  get vimeoPlayerOrigin(): string {
    return withoutTrailingSlash(process.env.EXPO_PUBLIC_VIMEO_PLAYER_ORIGIN || devServer());
  },
  get musicHost(): string {
    return process.env.EXPO_PUBLIC_MUSIC_HOST || "music.test";
  },
};
