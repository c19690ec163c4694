import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { convertUTCDateToLocalWithFormat, DATE_TIME_FORMAT } from "@/core/dates/dateFormat";
import { translate } from "@/core/i18n/translate";

interface PostDates {
  postDate?: string;
  /** A blank for a post that was never edited. */
  modifyDate?: string;
}

export const localPostTime = (utcTime = "") =>
  convertUTCDateToLocalWithFormat(utcTime, DATE_TIME_FORMAT.DATE_TIME_FORMAT_TYPE_1);

/** "Posted on …" or "Edited on …"; in a sub-community "under" the top community in place of "on". */
export function dateLine({ postDate, modifyDate }: PostDates, community?: CommunityItem): string {
  const edited = Boolean(modifyDate?.trim());
  const path = community?.breadcrumbList ?? [];
  const topCommunity = path.length > 1 ? path[0]?.name : undefined;
  const lead = `${edited ? "Edited" : "Posted"} ${topCommunity ? `under ${topCommunity}` : "on"} `;
  return translate(lead) + localPostTime(edited ? modifyDate : postDate);
}
