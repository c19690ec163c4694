import { id, readFields, text } from "@/core/readFields";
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

export const mapCommunityMemberBean = (member: unknown): CommunityMemberBean => {
  const read = readFields<CommunityMemberBean>(member, {
    avatar: text,
    id,
    name: text,
    role: text,
    userId: text,
  });
  return { avatar: "", name: "", role: "", ...read, userId: convertJIDtoValidEmail(read.userId ?? "") };
};
