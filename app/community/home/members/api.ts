/*
 * Declares the requests about members and join requests, and wraps those that change something.
 * The wrappers share one path: the request runs under the overlay, `noting` waits for it and, if
 * there is an answer, reports the write to communityChanges before handing the answer on.
 */
import { type CommunityMemberBean, mapCommunityMemberBean } from "@/community/home/CommunityMemberBean";
import { communityChanges } from "@/community/model/communityChanges";
import { readList, type ServerList, type ServerNumber } from "@/core/json";
import type { Nullable } from "@/core/pickFields";
import { WebServiceURL } from "@/core/WebServiceURL";
import { requestUnderOverlay } from "@/core/webService/checkedRequest";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";

type MemberId = CommunityMemberBean["id"];
type MemberList = ServerList<Nullable<CommunityMemberBean>>;

/**
 * Used as it comes from the server, without a mapping step like the one for members, so readers
 * must expect null as well as absent fields.
 */
export interface JoinRequest {
  id?: number | string;
  avatar?: string | null;
  name?: string | null;
  userId?: string | null;
}

/**
 * Declaration merging adds these entries to the shared Operations interface, so each one pairs the
 * body of a request with the type of its answer.
 */
declare module "@/core/webService/operations" {
  interface Operations {
    getChatCmntMember: {
      body: { cmntId?: number; startIdx?: number; searchKey?: string };
      answer: { member?: MemberList; nextStartIdx?: ServerNumber };
    };
    getCommunityJoinRequest: { body: { cmntId?: number }; answer: { pendingList?: ServerList<JoinRequest> } };
    updateMemberStatus: {
      /**
       * The status decides how the person is identified: "A" and "R" need an `email`, "X" needs an
       * `id`. Leaving out the matching field does not compile.
       */
      body: { cmntId?: number; remark: string } & (
        | { memberStatus: "A" | "R"; email: string }
        | { memberStatus: "X"; id: MemberId }
      );
      answer: WebServiceResponse;
    };
    transferOwnerChatCmnt: { body: { id: MemberId }; answer: WebServiceResponse };
    assignAdminChatCmnt: { body: { id: MemberId; revoke: "true" | "false" }; answer: WebServiceResponse };
  }
}

/** Nothing when the answer has no list. */
export const readMembers = (members: MemberList | undefined) =>
  readList(members)
    ?.filter(({ id }) => id !== "")
    .map(mapCommunityMemberBean);

// Each of these gives nothing on a failure; a refusal has been alerted.

/** The count of a community's members, or the user's own role in it, may be another now. */
async function noting<Answer>(pending: Promise<Answer | undefined>, cmntId?: number) {
  const answer = await pending;
  // Skipped when there is no answer, so a failed request does not count as a change. `cmntId` is
  // undefined for transferOwnership and setAdmin, which know only the member's id.
  if (answer) communityChanges.noteWritten(cmntId);
  return answer;
}

export const transferOwnership = (id: MemberId) =>
  noting(requestUnderOverlay(WebServiceURL.TRANSFER_OWNER_CMNT, { id }));

/**
 * The wire asks the opposite question, and in strings: making someone an admin sends `revoke:
 * "false"`, taking the role away sends "true".
 */
export const setAdmin = (id: MemberId, isAdmin: boolean) =>
  noting(requestUnderOverlay(WebServiceURL.ASSIGN_ADMIN, { id, revoke: isAdmin ? "false" : "true" }));

export const removeMember = (cmntId: number | undefined, id: MemberId, remark: string) =>
  noting(
    requestUnderOverlay(WebServiceURL.UPDATE_MEMBER_STATUS, { cmntId, id, memberStatus: "X", remark }),
    cmntId,
  );

/**
 * `remark` is required by the body's type but no reason is asked for here, so it is sent empty for
 * both verdicts.
 */
export const answerJoinRequest = (cmntId: number | undefined, { userId }: JoinRequest, isApproved: boolean) =>
  noting(
    requestUnderOverlay(WebServiceURL.UPDATE_MEMBER_STATUS, {
      cmntId,
      email: userId ?? "",
      memberStatus: isApproved ? "A" : "R",
      remark: "",
    }),
    cmntId,
  );
