import type { Nullable } from "@/core/pickFields";
import { convertJIDtoValidEmail } from "@/core/text/chatIdentifier";

export interface CommunityMemberBean {
  avatar: string;
  /** The key of the actions on a member. */
  id?: number | string;
  name: string;
  role: string;
  /** The e-mail address; on the wire a chat identifier. */
  userId: string;
}

export const mapCommunityMemberBean = (member: Nullable<CommunityMemberBean>): CommunityMemberBean => ({
  avatar: member.avatar ?? "",
  id: member.id ?? undefined,
  name: member.name ?? "",
  role: member.role ?? "",
  userId: convertJIDtoValidEmail(member.userId ?? ""),
});
