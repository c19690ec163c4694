/*
 * Answers messages to a community's chatbot from a fixed set of subjects, matched by keyword.
 * `sendToBot` first acknowledges the message and then delivers the reply as a packet of its own,
 * together with tags for the subjects still unanswered. `defaultTags` offers the full set before
 * anything is asked.
 */
import { randomUUID } from "node:crypto";
import type { PacketCall } from "../core/area";
import { found } from "../core/Refusal";
import { now } from "../core/time";
import { nextSequence, PACKET } from "./chatState";
import { accept, deliver, earlierAnswer } from "./delivery";

// In a bot's text ":~:" is a line break and "%display_name%" the member's name.
const SUBJECTS = [
  {
    tag: "Opening hours",
    about: /open|hour|office/i,
    text: "The clubhouse is open every day from 7 am to 10 pm.:~:The office keeps weekday hours, 9 to 5.",
  },
  {
    tag: "Book the hall",
    about: /book|hall|party/i,
    text: "The hall seats 80 and is free for residents.:~:Tell the office your date a week ahead.",
  },
  {
    tag: "Recycling days",
    about: /recycl|rubbish|bin/i,
    text: "Paper and plastic go out on Tuesdays, glass on Fridays.:~:Please have them by the gate before 8 am.",
  },
];
const GREETING = "Hello %display_name%!:~:I can help with everyday questions. What would you like to know?";
const NO_IDEA = "I haven't learnt that one yet, %display_name%. Would one of these help?";

export const joinTags = (tags: string[]) => tags.join(":-:");

/**
 * Subjects are compared as objects, and with no argument none is left out. After "Book the hall"
 * the result is "Opening hours:-:Recycling days".
 */
const tagsBut = (answered?: unknown) =>
  joinTags(SUBJECTS.filter((subject) => subject !== answered).map(({ tag }) => tag));

const communityOfBot = ({ state, body }: PacketCall) =>
  found(
    state.communities.find(({ botId }) => botId === body.text("BotID")),
    "chatbot",
  );

export const defaultTags = (call: PacketCall) => ({
  BotID: Number(communityOfBot(call).botId),
  SearchTag: tagsBut(),
});

export function sendToBot(call: PacketCall) {
  // Has to come first: a message sent twice gets its earlier answer and no second reply from the
  // bot.
  const repeat = earlierAnswer(call);
  if (repeat) return repeat;
  const { server, state, body, member, peer } = call;
  const community = communityOfBot(call);
  const text = body.text("Message", "");
  // The word boundary lets "Hi there" count as a greeting but not "History".
  const isGreeting = body.flag("SysMsg") || /^(hi|hello)\b/i.test(text);
  // The first match wins, so "Is the hall open?" is answered with the opening hours. A subject
  // also goes before a greeting: "Hello, when is recycling?" gets the recycling days.
  const subject = SUBJECTS.find(({ about }) => about.test(text));

  // The member's address is part of the room, so each member's talk with the bot has its own
  // sequence.
  const room = `bot:${community.botId} ${member.email}`;
  // Sent from here, so that it precedes the bot's reply.
  peer.send({ ProtocolType: PACKET.botSend, Status: 1, ...accept(call, room) });
  deliver(server, member.email, {
    ProtocolType: PACKET.botMessage,
    MessageID: randomUUID(),
    SequenceID: nextSequence(state, room),
    BotID: Number(community.botId),
    CommunityID: community.cmntId,
    CommunityTitle: community.cmntTitle,
    CommunityAvatar: community.logo,
    MessageType: 1,
    Message: subject?.text ?? (isGreeting ? GREETING : NO_IDEA),
    SearchTag: tagsBut(subject),
    Date: now(),
  });
  // The acknowledgement went out above, so there is none left to return.
  return undefined;
}
