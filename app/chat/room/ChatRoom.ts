import { createRef } from "react";
import type { TextInput } from "react-native";
import type { ChatContentBean } from "@/chat/database/messages/ChatContentBean";
import type { ChatGroupBean } from "@/chat/database/rooms/ChatGroupBean";
import { ChatGroupTypeValue } from "@/chat/database/schema/enums";
import type { IMessageBean } from "@/chat/engine/records/IMessageBean";
import { asText } from "@/core/json";
import { getMyEmailAddress } from "@/core/user/currentUser";
import type { RouteParams } from "@/navigation/routeParams";
import { createObservable, type Observable } from "@/platform/support/listeners";
import { createTurns } from "@/platform/support/turns";
import { MessageHistory } from "./history/MessageHistory";
import { identifyRoom } from "./identifyRoom";

export type RoomParams = RouteParams["GroupTalkChatView"];

export interface RoomState {
  chatroomInfo?: ChatGroupBean;
  roomName: string;
  roomAvatar: string;
  roomBreadcrumb: string;
  isRoomActive: boolean;
  isMuted: boolean;
  isAdmin: boolean;
  isFriend: boolean;
  /** Messages sent while it is on vanish when the room or the app is left. */
  bubbleMode: boolean;

  draftText: string;
  replyTarget?: IMessageBean;
  /** How many picked files are getting ready to be sent. */
  filesUnderWay: number;
  chatbotSuggestions: string[];
  marketplaceShortcuts: string[];
  /** Goes out just before the next message. */
  pendingMarketplaceCard?: ChatContentBean;

  /** The long-pressed message, and where in the window it was touched. */
  menu?: { message: IMessageBean; x: number; y: number };
  forwardMessage?: IMessageBean;

  webOverlay: boolean;
  overlayUrl: string;
  overlayViewStyles: { width?: number; height?: number; top?: number; left?: number };
}

/**
 * One open conversation. Its state lives outside React, so that a key press or an arriving message
 * draws only the views that follow that value.
 */
export class ChatRoom {
  readonly roomKind: ChatGroupTypeValue;
  readonly topicSeqId: string;
  readonly chatSenderEmail = getMyEmailAddress();
  readonly history: MessageHistory;
  readonly state: Observable<RoomState>;
  /** Own messages are numbered and stored one at a time, in the order written. */
  readonly inSendingTurn = createTurns();
  /** The field in which a message is written, while it is on the screen. */
  readonly composer = createRef<TextInput>();
  /** Opening the same room again can bring new parameters. */
  params: RoomParams;

  constructor(params: RoomParams) {
    const { roomKind, topicSeqId } = identifyRoom(params);
    this.params = params;
    this.roomKind = roomKind;
    this.topicSeqId = topicSeqId;
    this.history = new MessageHistory(topicSeqId, this.chatSenderEmail, this.isGroupTalk);
    this.state = createObservable<RoomState>({
      roomName: params.chatroomName ?? "",
      roomAvatar: params.chatroomAvatar ?? "",
      roomBreadcrumb: params.chatroomBreadcrumb ?? "",
      isRoomActive: true,
      isMuted: false,
      isAdmin: false,
      isFriend: true,
      bubbleMode: false,
      draftText: "",
      filesUnderWay: 0,
      chatbotSuggestions: [],
      marketplaceShortcuts: [],
      webOverlay: false,
      overlayUrl: "",
      overlayViewStyles: {},
    });
  }

  get isGroupTalk() {
    return this.roomKind === ChatGroupTypeValue.GROUPTALK;
  }

  get isPrivateChat() {
    return this.roomKind === ChatGroupTypeValue.SINGLE;
  }

  get isChatbot() {
    return this.roomKind === ChatGroupTypeValue.CHATBOT;
  }

  get communityId(): string {
    return asText(this.params.community?.cmntId ?? this.state.get().chatroomInfo?.communityId);
  }

  update(change: Partial<RoomState>): void {
    this.state.set({ ...this.state.get(), ...change });
  }
}
