import type { ChatGroupBean } from "@/chat/database/rooms/ChatGroupBean";
import { getChatContactByChatSeqId } from "@/chat/database/rooms/memberStore";
import { formGroupTalkTopicID } from "@/chat/protocol/roomIds";
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { showActionSheet } from "@/core/actionSheet";
import { showMultiOptionAlert } from "@/core/alerts";
import { inBackground } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import { leaveGroupTalk, type TalkToLeave } from "./leaveGroupTalk";

interface GroupTalkSheet {
  talk: TalkToLeave;
  isAdmin: boolean;
  cmnt?: CommunityInfoBean;
  chatroomInfo?: ChatGroupBean;
}

/** A talk's "more" menu: leaving it and, for an admin, editing it. */
export function showGroupTalkSheet({ talk, isAdmin, cmnt, chatroomInfo }: GroupTalkSheet): void {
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
      const existingParticipantList = await getChatContactByChatSeqId(formGroupTalkTopicID(talk.topicId));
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
