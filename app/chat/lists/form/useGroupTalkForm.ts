import { useCallback, useState } from "react";
import { Keyboard } from "react-native";
import { alertRefusalOf } from "@/chat/engine/socket/awaitAnswer";
import { useTalkPicture } from "@/chat/lists/rows/useTalkPicture";
import { SOCKET_RECEIVED_DATA_TYPE as Type } from "@/chat/protocol/packetTypes";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { useOneAtATime } from "@/components/hooks/useOneAtATime";
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { useUnsentWork } from "@/components/hooks/useUnsentWork";
import { showAlert } from "@/core/alerts";
import { useAppEvent } from "@/core/eventBus";
import { translate } from "@/core/i18n/translate";
import { choosePicture, chosenPictureUri, type PictureChoice } from "@/core/media/choosePicture";
import type { RouteParams } from "@/navigation/routeParams";
import { findDraftProblem, submitGroupTalk } from "./submitGroupTalk";
import { useParticipants } from "./useParticipants";

export type GroupTalkFormParams = RouteParams["CreateGroupTalk"];

const showRefusal = alertRefusalOf(
  Type.ADD_COMMUNITY_TOPIC,
  Type.EDIT_COMMUNITY_TOPIC,
  Type.GET_GROUP_TALK_FOLLOWER_LIST,
);

export function useGroupTalkForm({
  cmnt,
  isEditInfo,
  chatroomInfo,
  existingParticipantList,
}: GroupTalkFormParams) {
  const editedTalk = isEditInfo ? chatroomInfo : undefined;
  const [title, setTitle] = useState(editedTalk?.name ?? "");
  const [picture, setPicture] = useState<PictureChoice>();
  const storedPicture = useTalkPicture(editedTalk?.image);
  const participants = useParticipants(cmnt?.cmntId, isEditInfo ? existingParticipantList : []);
  const ownScreen = useOwnScreen();
  const noteWork = useUnsentWork();

  useAppEvent(SOCKET_EMIT.SOCKET_HIT_ERROR, showRefusal);

  const createGroupTalk = useOneAtATime(async () => {
    const draft = {
      cmntId: cmnt?.cmntId,
      title,
      participants: [...participants.selection],
      picture,
      editedTalk,
    };
    const problem = findDraftProblem(draft);
    if (problem) return showAlert(translate(problem));

    Keyboard.dismiss();
    const answer = await submitGroupTalk(draft);
    if (!answer) return;

    if (editedTalk) ownScreen.close();
    else {
      ownScreen.replace("GroupTalkChatView", {
        community: cmnt,
        topicId: answer.TopicID ?? 0,
        fromCreateGroup: true,
        isGroupTalk: true,
        fromChatLanding: true,
      });
    }
  });

  return {
    title,
    setTitle(text: string) {
      noteWork();
      setTitle(text);
    },
    breadcrumb: editedTalk?.breadcrumb ?? "",
    pictureUri: chosenPictureUri(picture, storedPicture),
    async pickPicture() {
      const choice = await choosePicture("Select Avatar");
      if (!choice) return;
      noteWork();
      setPicture(choice);
    },
    participants: {
      ...participants,
      toggle: useCallback(
        (email: string) => {
          noteWork();
          participants.toggle(email);
        },
        [noteWork, participants.toggle],
      ),
      toggleAll() {
        noteWork();
        participants.toggleAll();
      },
    },
    createGroupTalk,
  };
}
