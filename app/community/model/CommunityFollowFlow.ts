import { showAlert, showMultiOptionAlert } from "@/core/alerts";
import { Constant } from "@/core/Constant";
import { translate } from "@/core/i18n/translate";
import { WebServiceURL } from "@/core/WebServiceURL";
import { requestUnderOverlay } from "@/core/webService/checkedRequest";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";
import { NavigationService } from "@/navigation/NavigationService";
import type { CommunityInfoBean, CommunityItem } from "./CommunityInfoBean";
import { noteFollowing, noteFollowRequest } from "./communityChanges";
import { CommunityJoinRequestType, isCommunityPrivate } from "./standing";

declare module "@/core/webService/operations" {
  interface Operations {
    followOtherpplCommunity: { body: { cmntId: number | "" }; answer: WebServiceResponse };
  }
}

export function openCommunityHome(community: CommunityItem): void {
  NavigationService.navigate("CommunityHome", { cmntInfo: community, logo: community.logo });
}

/** Opens the community, explains, or asks. Completes only when the user wants a follow request sent. */
export function communityUtilOnTapPrivateCommunity(
  community: CommunityItem,
): Promise<{ type: "CALL_FOLLOW_API" }> {
  return new Promise((resolve) => {
    const send = (text: string) => ({
      text: translate(text),
      onPress: () => resolve({ type: "CALL_FOLLOW_API" }),
    });
    const cancel = { text: translate("Cancel"), style: "cancel" } as const;
    const offerResend = (message: string) =>
      showMultiOptionAlert({ message, optionsList: [cancel, send("Resend Follow Request")] });

    switch (community.myJoinRequest) {
      case CommunityJoinRequestType.MEMBER:
      case CommunityJoinRequestType.NON_MEMBER:
        return openCommunityHome(community);
      case CommunityJoinRequestType.REQUEST_JOIN:
        return showMultiOptionAlert({
          message: `${community.cmntTitle ?? ""} ${translate("is a private community and requires approval to follow.")}`,
          optionsList: [send("Request to Follow"), cancel],
        });
      case CommunityJoinRequestType.PENDING:
        return offerResend(Constant.JOIN_PENDING_ERROR_MSG);
      case CommunityJoinRequestType.REJECTED:
        return offerResend(Constant.JOIN_REJECTED_ERROR_MSG);
      case CommunityJoinRequestType.X_PENDING:
      case CommunityJoinRequestType.X_REJECTED:
        return showAlert(community.reinitiateJoinErrorMsg ?? "");
    }
  });
}

/** Sends the follow under the overlay. True when the server accepted it; a refusal has been alerted. */
export async function communityUtilCallFollowCommunityAPI({ cmntId }: CommunityInfoBean): Promise<boolean> {
  const body = { cmntId: cmntId ?? "" } as const;
  return (await requestUnderOverlay(WebServiceURL.FOLLOW_OTHER_PPL_COMMUNITY, body)) !== undefined;
}

/** Follows a community that needs no approval. */
export async function followPublicCommunity(community: CommunityInfoBean): Promise<boolean> {
  const isFollowed = await communityUtilCallFollowCommunityAPI(community);
  if (isFollowed) noteFollowing(community, true);
  return isFollowed;
}

export const tellOfFollowing = ({ cmntTitle }: CommunityItem) =>
  showAlert(translate("You are following ") + translate(cmntTitle));

/** Sends a private community's follow request without asking first, and tells the user that it went. */
export async function sendFollowRequest(
  community: CommunityInfoBean,
  tell: (message: string) => void = showAlert,
): Promise<boolean> {
  const isSent = await communityUtilCallFollowCommunityAPI(community);
  if (isSent) {
    noteFollowRequest(community);
    tell("Follow request has been sent. Please wait for approval.");
  }
  return isSent;
}

interface FollowSteps {
  /** Which communities take the private path. `isCommunityPrivate` by default. */
  isPrivate?(community: CommunityItem): boolean;
  /** Runs once the server has accepted a follow or a request: the place to reload. */
  onChanged(outcome: "followed" | "requested"): void;
}

/** The discovery lists' test, under which a private community that the user follows simply opens. */
export const isNotPublic = ({ privacy }: CommunityInfoBean) => privacy !== "PUBLIC";

async function takePrivatePath(community: CommunityItem, onChanged: FollowSteps["onChanged"]) {
  await communityUtilOnTapPrivateCommunity(community);
  if (await sendFollowRequest(community)) onChanged("requested");
}

/** A tap on a community's row, card or tile. */
export function pressCommunity(
  community: CommunityItem,
  { isPrivate = isCommunityPrivate, onChanged }: FollowSteps,
): void {
  if (isPrivate(community)) void takePrivatePath(community, onChanged);
  else openCommunityHome(community);
}

/** A tap on its follow button. */
export function pressFollow(
  community: CommunityItem,
  { isPrivate = isCommunityPrivate, onChanged }: FollowSteps,
): void {
  if (isPrivate(community)) void takePrivatePath(community, onChanged);
  else void followPublicCommunity(community).then((isFollowed) => isFollowed && onChanged("followed"));
}

/** False, with an alert, for a community that its followers cannot leave. */
export function checkMayUnfollow({ permanentFlag, cmntTitle = "" }: CommunityItem): boolean {
  if (permanentFlag)
    showAlert(`${translate("You are not allowed to unfollow")} ${cmntTitle} ${translate("Community")}.`);
  return !permanentFlag;
}
