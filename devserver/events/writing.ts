/*
 * Creates, changes and deletes events for those who may moderate the community. Rights are checked
 * first, then readEvent validates the whole form, and only then is the state touched, so a refused
 * call leaves events as they were. Adding and modifying end with announce, which tells the
 * community's members if the caller asked for it; deleting tells nobody.
 */
import { canModerate, getCommunity, membershipsOf } from "../community/communities";
import type { MemberCall } from "../core/area";
import type { Fields } from "../core/Fields";
import { Refusal } from "../core/Refusal";
import { nextId } from "../core/state";
import { now } from "../core/time";
import { notify } from "../notifications/notifications";
import { type CommunityEvent, visibleEvent } from "./events";

function checkManages({ state, member }: MemberCall, cmntId: number) {
  if (!canModerate(state, cmntId, member))
    throw new Refusal("Only owners and admins can manage a community's events.");
}

/**
 * Needs the event to be visible as well as manageable. The default id comes from the nested
 * "event" record that the editing operations send.
 */
export function managedEvent(call: MemberCall, eventId = call.body.record("event").number("eventId")) {
  const event = visibleEvent(call, eventId);
  checkManages(call, event.cmntId);
  return event;
}

function instantOf(sent: Fields, end: "From" | "To"): string {
  // Puts a colon into offsets such as "+0800", since the ISO form that Date is specified to parse
  // is "+08:00". Other texts, such as "Z", pass unchanged.
  const zone = sent.text("timezone").replace(/^([+-]\d\d)(\d\d)$/, "$1:$2");
  // Joins the date, the time and the offset, adding zero seconds. A time of 09:30 with "+0800"
  // becomes 01:30 in UTC.
  const instant = new Date(`${sent.text(`date${end}`)}T${sent.text(`time${end}`)}:00${zone}`);
  if (Number.isNaN(instant.getTime()))
    throw new Refusal("The event's date, time or time zone cannot be read.");
  return instant.toISOString();
}

/**
 * Returns only what a form may set. Community, creator, likes, answers and comments are absent, so
 * Object.assign in modifyEvent cannot overwrite them.
 */
async function readEvent({ server, body }: MemberCall) {
  const sent = body.record("event");
  const fields = {
    eventName: sent.text("eventName"),
    eventDesc: sent.text("eventDesc", ""),
    eventContent: sent.text("eventContent", ""),
    eventUrl: sent.text("eventUrl", ""),
    venue: sent.text("venue"),
    images: sent.texts("images"),
    effectiveDateFromUTC: instantOf(sent, "From"),
    effectiveDateToUTC: instantOf(sent, "To"),
    rsvpRequired: sent.oneOf("rsvpRequired", ["Y", "N"]),
    qrAttendRequired: sent.oneOf("qrAttendRequired", ["Y", "N"]),
    isPrivate: sent.flag("isPrivate"),
    allowComment: sent.flag("allowComment"),
    modifyDt: now(),
  };
  // Both values come from toISOString, so comparing them as text compares the instants. Equal
  // start and end are accepted.
  if (fields.effectiveDateToUTC < fields.effectiveDateFromUTC)
    throw new Refusal("An event cannot end before it starts.");
  // Looks the photos up one after another and refuses at the first that the server does not have.
  // An event without photos passes.
  for (const name of fields.images)
    if (!(await server.files.read(name))) throw new Refusal("A photo has not been uploaded.");
  return fields;
}

function announce(
  { server, state, member, body }: MemberCall,
  { cmntId, eventId, eventName }: CommunityEvent,
  deed: string,
) {
  // The flag sits at the top level of the body, beside the "event" record, and counts as false
  // when left out.
  if (!body.flag("pushFlag", false)) return;
  const followers = membershipsOf(state, cmntId).map(({ email }) => email);
  const message = `%Initiator% ${deed} the event ${eventName}.`;
  // The news item keeps the %Initiator% placeholder, while the push text has the member's name
  // written out. The event's id travels in postId.
  const news = { category: "EVENT", message, sender: member.email, cmntId, postId: eventId };
  const notification = { title: "zarnel", body: `${member.name} ${deed} the event ${eventName}.` };
  const data = { ...notification, category: news.category, event_id: String(eventId) };
  // Pushes go only to the addresses that notify returns, not straight to all the followers.
  for (const email of notify(state, followers, news)) server.push.send(email, { notification, data });
}

export const writingOperations = {
  async addEvent(call: MemberCall) {
    const { state, member, body } = call;
    const { cmntId } = getCommunity(state, body.record("event").number("cmntId"));
    checkManages(call, cmntId);
    // The form is awaited before nextId runs, so a refused form uses up no id.
    const event: CommunityEvent = {
      ...(await readEvent(call)),
      eventId: nextId(state),
      cmntId,
      createBy: member.email,
      createDt: now(),
      likedBy: [],
      answers: {},
      comments: [],
    };
    state.events.push(event);
    announce(call, event, "added");
    return { eventId: event.eventId };
  },

  async modifyEvent(call: MemberCall) {
    // Arguments are evaluated from left to right: the right to manage is checked before the form
    // is read, and the assignment waits for both. A bad form thus leaves the stored event whole.
    announce(call, Object.assign(managedEvent(call), await readEvent(call)), "updated");
    return {};
  },

  deleteEvent(call: MemberCall) {
    const event = managedEvent(call);
    // Compares by identity, so exactly the object found above goes. This replaces the array, and a
    // reference to the old one would still contain the event.
    call.state.events = call.state.events.filter((other) => other !== event);
    return {};
  },
};
