/*
 * Shows a talk's menu and carries out what is chosen there. Leaving goes through a confirmation to
 * `leaveGroupTalk`. Editing first refreshes the talk from the server, then checks the screen and
 * the member's role, and only then reads the stored room and members for the form.
 */
import { getChatContactByChatSeqId, isChatGroupAdmin } from "@/chat/database/rooms/memberStore";
import { getChatGroupBySeqId } from "@/chat/database/rooms/roomStore";
import { refreshTalk } from "@/chat/engine/groupTalk/topicInfo";
import { formGroupTalkTopicID } from "@/chat/protocol/roomIds";
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { showActionSheet } from "@/core/actionSheet";
import { showAlert, showMultiOptionAlert } from "@/core/alerts";
import { inBackground } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import { withLoadingOverlay } from "@/core/loadingOverlay";
import { getMyEmailAddress } from "@/core/user/currentUser";
import { NavigationService } from "@/navigation/NavigationService";
import { leaveGroupTalk, type TalkToLeave } from "./leaveGroupTalk";

interface GroupTalkSheet {
  talk: TalkToLeave;
  isAdmin: boolean;
  /**
   * Only handed on to the form; neither leaving nor the refresh uses it.
   */
  cmnt?: CommunityInfoBean;
}

/** A talk's "more" menu: leaving it and, for an admin, editing it. */
export function showGroupTalkSheet({ talk, isAdmin, cmnt }: GroupTalkSheet): void {
  // The result can be dropped, as `leaveGroupTalk` shows its own alerts and turns a failure into
  // false.
  const askToLeave = () =>
    showMultiOptionAlert({
      message: translate("Are you sure to leave group ?"),
      optionsList: [
        { text: translate("Cancel"), style: "cancel" },
        { text: translate("Yes"), onPress: () => void leaveGroupTalk(talk) },
      ],
    });
  const edit = () =>
    inBackground("edit group talk", async () => {
      // Taken before the wait for the server, since the member can move to another screen during
      // it.
      const isStillHere = NavigationService.whileHere();
      // The form is saved as a whole, so it starts from the talk as the server has it.
      const outcome = await withLoadingOverlay(() => refreshTalk(talk.communityId, talk.topicId));
      // Comes before the check of the outcome, so that neither the alert nor the form turns up
      // over another screen.
      if (!isStillHere()) return;
      const roomId = formGroupTalkTopicID(talk.topicId);
      // `isAdmin` only decides whether the option is listed. The role is read again after the
      // refresh, so a member who is no longer an admin by then gets the alert. For any outcome but
      // "stored" the role isn't read.
      if (outcome !== "stored" || !(await isChatGroupAdmin(roomId, getMyEmailAddress())))
        return showAlert(translate("Encounter error, please try again later."));
      // Both reads have to follow the refresh, or the form would start from old rows. They don't
      // depend on each other and run together.
      const [chatroomInfo, existingParticipantList] = await Promise.all([
        getChatGroupBySeqId(roomId),
        getChatContactByChatSeqId(roomId),
      ]);
      // Pushed, so that the form leads back to the room even if another one is open lower down.
      NavigationService.push("CreateGroupTalk", {
        cmnt,
        isEditInfo: true,
        chatroomInfo,
        existingParticipantList,
      });
    });
  showActionSheet({
    title: translate("Please select an action"),
    options: [
      { text: translate("Leave This Group Talk"), destructive: true, onPress: askToLeave },
      ...(isAdmin ? [{ text: translate("Edit Group Talk Info"), onPress: edit }] : []),
    ],
  });
}
