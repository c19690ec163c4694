/*
 * Chooses what a press on a search result does from the user's standing in `myJoinRequest`. The
 * button acts on the standing directly, while the row opens the community or puts a question
 * first. Paths that ask to follow a private community meet in `askToFollow`, which reloads the
 * results once a request has gone out. A missing or unknown standing matches no case, and the
 * press does nothing.
 */
import {
  followPublicCommunity,
  openCommunityHome,
  sendFollowRequest,
  tellOfFollowing,
} from "@/community/model/CommunityFollowFlow";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { CommunityJoinRequestType } from "@/community/model/standing";
import { showAlert, showMultiOptionAlert } from "@/core/alerts";
import { Constant } from "@/core/Constant";
import { translate } from "@/core/i18n/translate";
import { openURLScheme } from "@/core/links/openLink";
import { NavigationService } from "@/navigation/NavigationService";

const Join = CommunityJoinRequestType;
const QUESTION_DELAY_MS = 500;

export interface SearchResults {
  reload(): void;
}

/**
 * The standing on screen came with the last listing, so it is fetched anew after a successful
 * request. Without success the results stay as they are.
 */
async function askToFollow(community: CommunityItem, results: SearchResults) {
  if (await sendFollowRequest(community)) results.reload();
}

/**
 * A function, so that the label is translated when an alert is built and not once when the module
 * loads.
 */
const cancel = () => ({ text: translate("Cancel"), style: "cancel" }) as const;

/**
 * Nothing is sent until the user picks the resend option. Cancelling leaves the earlier request
 * untouched.
 */
function promptResendFollowRequest(message: string, community: CommunityItem, results: SearchResults) {
  const resend = { text: translate("Resend Follow Request"), onPress: () => askToFollow(community, results) };
  showMultiOptionAlert({ message, optionsList: [cancel(), resend] });
}

export async function pressSearchButton(community: CommunityItem, results: SearchResults): Promise<void> {
  switch (community.myJoinRequest) {
    case Join.NON_MEMBER:
      if (await followPublicCommunity(community)) tellOfFollowing(community);
      return;
    case Join.REQUEST_JOIN:
      // Any onboarding status holds back the direct request: "P" leads to the onboarding screen,
      // while another one, such as "A", ends the press without effect.
      if (!community.onboardingStatus) return askToFollow(community, results);
      if (community.onboardingStatus === "P")
        NavigationService.navigate("OnBoardingScreen", {
          title: translate("Onboarding"),
          mySetting: community,
          backToPreviousPageAfterDone: true,
        });
      return;
    case Join.PENDING:
      return promptResendFollowRequest(Constant.JOIN_PENDING_ERROR_MSG, community, results);
    case Join.REJECTED:
      return promptResendFollowRequest(Constant.JOIN_REJECTED_ERROR_MSG, community, results);
    // For these two standings no resend is offered. The alert shows the reason that came with the
    // community.
    case Join.X_PENDING:
    case Join.X_REJECTED:
      return showAlert(community.reinitiateJoinErrorMsg ?? "");
  }
}

/** Unlike the button, the row skips onboarding, offers a resend for any pending request and none for a rejected one. */
export async function pressSearchRow(community: CommunityItem, results: SearchResults): Promise<void> {
  const { myJoinRequest, webUrl, cmntTitle } = community;
  // A web address takes precedence over every standing, membership included, but counts only when
  // there is a standing at all.
  if (myJoinRequest && webUrl) return openURLScheme(webUrl);
  switch (myJoinRequest) {
    case Join.MEMBER:
    case Join.NON_MEMBER:
      return openCommunityHome(community);
    case Join.REQUEST_JOIN:
      return showMultiOptionAlert({
        message: (cmntTitle ?? "") + translate(" is a private community and requires approval to follow."),
        optionsList: [
          { text: translate("Request to Follow"), onPress: () => askToFollow(community, results) },
          cancel(),
        ],
        delay: QUESTION_DELAY_MS,
      });
    case Join.PENDING:
    case Join.X_PENDING:
      return promptResendFollowRequest(Constant.JOIN_PENDING_ERROR_MSG, community, results);
    case Join.REJECTED:
    case Join.X_REJECTED:
      return showAlert(Constant.JOIN_REJECTED_ERROR_MSG);
  }
}
