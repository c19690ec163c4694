/*
 * Lets members read and delete the notifications in their own centre. Both handlers compare a
 * record's `email` with the caller's, so an id that belongs to somebody else is treated like one
 * that doesn't exist.
 */
import type { Area, MemberCall } from "../core/area";
import { findMember } from "../core/members";
import { pageOf, pageSizeOf } from "../core/paging";
import { found, Refusal } from "../core/Refusal";
import type { State } from "../core/state";
import { newestFirst } from "../posts/posts";
import type { Notification } from "./notifications";
import { seedNotifications } from "./seed";

/**
 * The receiver's address is split off here and never goes out. Title, logo and name are looked up
 * at each call, and stay undefined when the community or sender isn't found.
 */
function notificationToWire(state: State, { email: _receiver, ...fields }: Notification) {
  const community = state.communities.find(({ cmntId }) => cmntId === fields.cmntId);
  return {
    ...fields,
    cmntTitle: community?.cmntTitle,
    logo: community?.logo,
    displayName: findMember(state, fields.sender)?.name,
  };
}

/** A page, without a list past the last one; or one record by `id`, which marks it read. */
function getMyNotification({ state, member, body }: MemberCall) {
  const mine = state.notifications.filter(({ email }) => email === member.email);
  if (body.has("id")) {
    const record = found(
      mine.find(({ id }) => id === body.number("id")),
      "notification",
    );
    // `filter` and `find` hand out the stored object itself, so this changes the state, and the
    // reply below already says "1".
    record.read = "1";
    return { notification: [notificationToWire(state, record)] };
  }
  const listed = mine.filter(({ cmntId }) => !body.has("cmntId") || cmntId === body.number("cmntId"));
  const { items, totalPages } = pageOf(newestFirst(listed), body.number("startIdx"), pageSizeOf(state));
  const notification = items.map((record) => notificationToWire(state, record));
  return { notification: items.length > 0 ? notification : undefined, totalPages };
}

function deleteMyNotification({ state, member, body }: MemberCall) {
  // Stored ids are numbers and `includes` compares strictly, so without the conversion nothing
  // would match. Ids that match none of the member's records are passed over silently.
  const ids = body.texts("ids").map(Number);
  if (ids.length === 0) throw new Refusal("Please choose the notifications to delete.");
  state.notifications = state.notifications.filter(
    ({ id, email }) => email !== member.email || !ids.includes(id),
  );
  return {};
}

export const area: Area = { seed: seedNotifications, postLogin: { getMyNotification, deleteMyNotification } };
