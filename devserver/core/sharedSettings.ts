/** Values that the app and the server must agree on. The fall-backs are the app's development ones. */
export const sharedSettings = {
  chatKey: process.env.EXPO_PUBLIC_CHAT_KEY || "ZGV2ZWxvcG1lbnQta2V5LTAx",
  chatIdDomain: process.env.EXPO_PUBLIC_CHAT_ID_DOMAIN || "chat.zarnel.test",
  webToken: process.env.EXPO_PUBLIC_WEB_TOKEN || "0123456789abcdef".repeat(4),
  googleClientId: process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID || "development-client",
};

/** How some answers name a member: the e-mail with its "@" escaped, at the chat server's domain. */
export function chatIdOf(email: string): string {
  return `${email.replace("@", "\\40")}@${sharedSettings.chatIdDomain}`;
}
