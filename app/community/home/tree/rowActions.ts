/*
 * Carries out what a user chooses on a row of the tree, by a tap or from its action sheet. Both
 * ways lead to the same helpers for following, requesting and resending. A helper that changes
 * something on the server reloads the tree only after success and then tells the user.
 */
import { openCommunityForm } from "@/community/admin/openCommunityForm";
import { followPublicCommunity, tellOfFollowing } from "@/community/model/CommunityFollowFlow";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { askToDeleteCommunity } from "@/community/model/deleteCommunity";
import { followLabel, CommunityJoinRequestType as Join } from "@/community/model/standing";
import { showAlert, showMultiOptionAlert } from "@/core/alerts";
import { Constant } from "@/core/Constant";
import { translate } from "@/core/i18n/translate";
import { getAsyncStorageData } from "@/core/storage";
import { NavigationService } from "@/navigation/NavigationService";
import { requestJoinCommunity } from "./api";
import type { RowSheetEntry } from "./rowSheet";

/**
 * `reload` is destructured and handed on as a bare function, so an implementation must not rely on
 * `this`.
 */
export interface TreeUpdates {
  reload(): void;
}

/**
 * The keys are both labels from `followLabel` and entries of the sheet, which lets a tap and a
 * sheet choice share `offerResend`.
 */
const RESEND_QUESTIONS = {
  Pending: "Your follow request is pending approval",
  Rejected: "Your follow request has been rejected",
};

/**
 * A function rather than a constant, so the text is translated when the alert opens and not when
 * the module loads.
 */
const cancelButton = () => ({ text: translate("Cancel"), style: "cancel" }) as const;

async function sendRequest(community: CommunityItem, { reload }: TreeUpdates) {
  // On false it stops without reloading or announcing a request that was not taken.
  if (!(await requestJoinCommunity(community))) return;
  reload();
  showAlert("Follow request has been sent. Please wait for approval.");
}

/**
 * Resending goes through the same `sendRequest` as a first request, including the reload and the
 * notice.
 */
function offerResend(state: keyof typeof RESEND_QUESTIONS, community: CommunityItem, tree: TreeUpdates) {
  showMultiOptionAlert({
    message: RESEND_QUESTIONS[state],
    optionsList: [
      cancelButton(),
      { text: translate("Resend Follow Request"), onPress: () => sendRequest(community, tree) },
    ],
  });
}

async function follow(community: CommunityItem, tree: TreeUpdates) {
  if (!(await followPublicCommunity(community))) return;
  tree.reload();
  tellOfFollowing(community);
}

/** A tap leaves onboarding and repeated requests for the server to judge. */
export function pressTreeRow(community: CommunityItem, tree: TreeUpdates): void {
  const { myJoinRequest, cmntTitle, logo } = community;
  // A pending or rejected request comes first, whatever `myJoinRequest` says. With the label
  // "Follow", MEMBER and NON_MEMBER open the home page and REQUEST_JOIN asks before sending; with
  // other values the tap does nothing.
  const state = followLabel(community);
  if (state !== "Follow") offerResend(state, community, tree);
  else if (myJoinRequest === Join.MEMBER || myJoinRequest === Join.NON_MEMBER)
    NavigationService.push("CommunityHome", { cmntInfo: community, logo });
  else if (myJoinRequest === Join.REQUEST_JOIN)
    showMultiOptionAlert({
      message: `${cmntTitle ?? ""} ${translate("is a private community and requires approval to follow.")}`,
      optionsList: [
        { text: translate("Request to Follow"), onPress: () => sendRequest(community, tree) },
        cancelButton(),
      ],
    });
}

/** No entry is on two kinds of sheet, so the entry alone decides. */
export async function handleCmntAction(entry: RowSheetEntry, community: CommunityItem, tree: TreeUpdates) {
  const { myJoinRequest, onboardingStatus } = community;
  // "Cancel" has no case, so dismissing a sheet ends here without effect.
  switch (entry) {
    case "Edit Community":
      return openCommunityForm("edit", community);
    case "Delete Community":
      // The superuser flag is read from storage before the question is asked, and a missing value
      // counts as false.
      return askToDeleteCommunity(
        community,
        tree.reload,
        Boolean(await getAsyncStorageData(Constant.IS_SUPERUSER)),
      );
    case "Follow":
      return follow(community, tree);
    case "Request to Follow":
      // A status of "P" opens onboarding and sends nothing. Another non-empty status does neither,
      // and only an empty or missing one sends the request.
      if (onboardingStatus === "P")
        NavigationService.navigate("OnBoardingScreen", {
          title: translate("Onboarding"),
          mySetting: community,
          backToPreviousPageAfterDone: true,
        });
      return onboardingStatus ? undefined : sendRequest(community, tree);
    case "Pending":
    case "Rejected":
      // In these two states the community's own message is shown, without an offer to resend.
      return myJoinRequest === Join.X_PENDING || myJoinRequest === Join.X_REJECTED
        ? showAlert(community.reinitiateJoinErrorMsg ?? "")
        : offerResend(entry, community, tree);
  }
}
