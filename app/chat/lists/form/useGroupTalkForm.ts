/*
 * Holds the state of the group talk form and carries out its actions, for a new talk as well as
 * for an edit. Title, picture and selection gather here until createGroupTalk checks them, has
 * submitGroupTalk send them, and then closes the screen or opens the new talk. Meanwhile, events
 * about the edited talk merge the changes of others into the input. An answer that comes after the
 * submission has given up is still matched, by the title remembered from it.
 */
import { useCallback, useRef, useState } from "react";
import { Keyboard } from "react-native";
import { getChatContactByChatSeqId } from "@/chat/database/rooms/memberStore";
import { getChatGroupBySeqId } from "@/chat/database/rooms/roomStore";
import { alertRefusalOf } from "@/chat/engine/socket/awaitAnswer";
import { useTalkPicture } from "@/chat/lists/rows/useTalkPicture";
import { type SocketPacket, topicNameOf } from "@/chat/protocol/packet";
import { SOCKET_RECEIVED_DATA_TYPE as Type } from "@/chat/protocol/packetTypes";
import { formGroupTalkTopicID } from "@/chat/protocol/roomIds";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { useOneAtATime } from "@/components/hooks/useOneAtATime";
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { useUnsentWork } from "@/components/hooks/useUnsentWork";
import { showAlert } from "@/core/alerts";
import { useAppEvent } from "@/core/eventBus";
import { translate } from "@/core/i18n/translate";
import { choosePicture, chosenPictureUri, type PictureChoice } from "@/core/media/choosePicture";
import { getMyEmailAddress } from "@/core/user/currentUser";
import type { RouteParams } from "@/navigation/routeParams";
import { useLiveState } from "@/platform/support/useLiveState";
import { findDraftProblem, submitGroupTalk } from "./submitGroupTalk";
import { useParticipants } from "./useParticipants";

export type GroupTalkFormParams = RouteParams["CreateGroupTalk"];

/**
 * Limited to the requests that this form causes, so that errors of other requests are not reported
 * here.
 */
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
  // The reader gives the current talk even to a handler that started in an earlier render and has
  // been waiting for the database since.
  const [editedTalk, changeEditedTalk, readEditedTalk] = useLiveState(isEditInfo ? chatroomInfo : undefined);
  const [title, setTitle] = useState(editedTalk?.name ?? "");
  const [picture, setPicture] = useState<PictureChoice>();
  const storedPicture = useTalkPicture(editedTalk?.image);
  const participants = useParticipants(cmnt?.cmntId, isEditInfo ? existingParticipantList : []);
  const ownScreen = useOwnScreen();
  const noteWork = useUnsentWork();

  useAppEvent(SOCKET_EMIT.SOCKET_HIT_ERROR, showRefusal);

  /** The form is saved as a whole, which would undo what others have changed since it was opened. */
  const takeOverChanges = async ({ TopicID }: SocketPacket) => {
    // Compared as strings, since the packet may carry the number 1 where the talk holds "1". A new
    // talk has nothing to merge and stops here too.
    if (!editedTalk || String(TopicID) !== String(editedTalk.topicId)) return;
    const roomId = formGroupTalkTopicID(editedTalk.topicId);
    const [talk, members] = await Promise.all([
      getChatGroupBySeqId(roomId),
      getChatContactByChatSeqId(roomId),
    ]);
    if (!talk) return;
    // Has to be read before the talk is replaced, as it shows whether the member has touched the
    // title.
    const nameBefore = readEditedTalk()?.name;
    changeEditedTalk(() => talk);
    // If "Otter watch" is renamed to "Otter walks" by someone else, an untouched title follows,
    // while a title the member has typed stays.
    setTitle((now) => (now === nameBefore ? talk.name : now));
    participants.takeOverMembers(members);
  };
  useAppEvent(SOCKET_EMIT.ON_RECEIVE_EDIT_GROUP_TALK, takeOverChanges);
  useAppEvent(SOCKET_EMIT.ON_RECEIVE_EXIT_GROUP_TALK, takeOverChanges);

  const openTalk = ({ TopicID = 0 }: SocketPacket) =>
    ownScreen.replace("GroupTalkChatView", {
      community: cmnt,
      topicId: TopicID,
      fromCreateGroup: true,
      isGroupTalk: true,
      fromChatLanding: true,
    });

  /** The title of a talk that the server may have made, though the connection was lost before its answer was heard. */
  const unansweredTitle = useRef<string>(undefined);
  // Both conditions are needed: the member's address rules out talks that others create, and the
  // title rules out the member's other talks. While nothing is remembered, a named talk does not
  // match.
  useAppEvent(SOCKET_EMIT.ON_RECEIVE_CREATE_GROUP_TALK, (answer) => {
    if (answer.Initiator === getMyEmailAddress() && topicNameOf(answer) === unansweredTitle.current)
      openTalk(answer);
  });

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
    // Forgotten before each new attempt, so that the answer to this one is handled once, below,
    // and does not open the talk a second time from the listener.
    unansweredTitle.current = undefined;
    const answer = await submitGroupTalk(draft);
    // The title is kept for a new talk only. After a failed edit there is no talk to open, and the
    // form stays as it is.
    if (!answer) unansweredTitle.current = editedTalk ? undefined : title;
    else if (editedTalk) ownScreen.close();
    else openTalk(answer);
  });

  return {
    title,
    // Notes unsent work for input by the member. takeOverChanges sets the title directly, because
    // a change made by others is not the member's work.
    setTitle(text: string) {
      noteWork();
      setTitle(text);
    },
    breadcrumb: editedTalk?.breadcrumb ?? "",
    pictureUri: chosenPictureUri(picture, storedPicture),
    async pickPicture() {
      const choice = await choosePicture("Select Avatar");
      // Without a choice the earlier picture stays, and nothing is noted as unsent.
      if (!choice) return;
      noteWork();
      setPicture(choice);
    },
    participants: {
      ...participants,
      toggle: useCallback(
        (email: string) => {
          // This wrapper keeps its identity as long as the two functions it uses do, which spares
          // the memoised rows a render at each keystroke in the title.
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
