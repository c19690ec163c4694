/*
 * Words the counts of likes and comments: 1 gives "View 1 like", 2 gives "View 2 likes", and no
 * likes give an invitation.
 */
import { translate } from "@/core/i18n/translate";

const counted = (count: number, one: string, many: string) => `${count} ${translate(count > 1 ? many : one)}`;

export const likesText = (count: number) =>
  count > 0 ? `${translate("View")} ${counted(count, "like", "likes")}` : translate("Be the first to like.");

export const commentsText = (count: number) => counted(count, "comment", "comments");
