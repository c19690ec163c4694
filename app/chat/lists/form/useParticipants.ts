/*
 * Holds the state for choosing people out of one community: the followers the server reports, a
 * search text and a set of chosen emails. Mounting the hook, or a change of cmntId, sends the
 * request. The followers themselves come in through the app event, which replaces the list and
 * drops chosen emails that no longer follow, while the awaited result only decides hasFailed. The
 * selection starts from the members passed in, and takeOverMembers later merges a newer member
 * list into it.
 */
import { useCallback, useEffect, useMemo, useRef, useState } from "react";
import type { ChatGroupContactBean } from "@/chat/database/rooms/ChatGroupBean";
import { mapParticipantListToDrovaContactInfo } from "@/chat/engine/groupTalk/talkRecords";
import { awaitAnswer } from "@/chat/engine/socket/awaitAnswer";
import { sendObjectToSocketWithPrototype } from "@/chat/engine/socket/sendQueue";
import { SOCKET_RECEIVED_DATA_TYPE } from "@/chat/protocol/packetTypes";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { showAlert } from "@/core/alerts";
import { useAppEvent } from "@/core/eventBus";
import { translate } from "@/core/i18n/translate";
import { getMyEmailAddress } from "@/core/user/currentUser";
import { useLiveState } from "@/platform/support/useLiveState";

const maxParticipantCount = 1000;

export type Follower = ReturnType<typeof mapParticipantListToDrovaContactInfo>[number];

const showMaxParticipantAlert = () =>
  showAlert(translate("You have reached the maximum number of participants for create new group."));

/**
 * A seqid is compared with the user's own email address. Followers and members both pass through
 * this filter, so the user counts neither in total nor in the selection taken from them.
 */
const isOther = ({ seqid }: { seqid: string }) => seqid !== getMyEmailAddress();
const emailsOf = (people: { seqid: string }[]) => people.map(({ seqid }) => seqid);
const othersAmong = (members: ChatGroupContactBean[]) => new Set(emailsOf(members.filter(isOther)));

/** The community's followers, and which of them are chosen, in the order of choosing. */
export function useParticipants(cmntId: number | undefined, members: ChatGroupContactBean[] = []) {
  const [followers, setFollowers] = useState<Follower[]>();
  const [selection, changeSelection] = useLiveState(() => othersAmong(members));
  // Starts as the same Set object as the selection. That holds because the changes below build a
  // new Set or return the old one untouched.
  const knownMembers = useRef(selection);
  const [query, setQuery] = useState("");

  const [hasFailed, setFailed] = useState(false);
  const ask = useCallback(async () => {
    const type = SOCKET_RECEIVED_DATA_TYPE.GET_GROUP_TALK_FOLLOWER_LIST;
    // Cleared first, so that a retry hides the former failure while it waits.
    setFailed(false);
    const answer = await awaitAnswer({
      type,
      send: () => sendObjectToSocketWithPrototype(type, { CommunityID: Number(cmntId) }),
      event: SOCKET_EMIT.ON_RECEIVE_GROUP_TALK_FOLLOWER_LIST,
    });
    setFailed(!answer);
  }, [cmntId]);
  // An effect may return only a cleanup function, so void drops the promise.
  useEffect(() => void ask(), [ask]);

  useAppEvent(SOCKET_EMIT.ON_RECEIVE_GROUP_TALK_FOLLOWER_LIST, ({ Follower, CommunityID }) => {
    // A slow answer may be for the community that was chosen before this one.
    if (!Follower || (CommunityID !== undefined && CommunityID !== Number(cmntId))) return;
    const others = mapParticipantListToDrovaContactInfo(Follower).filter(isOther);
    const following = new Set(emailsOf(others));
    setFollowers(others);
    // Filtering keeps the order of choosing: with a, b, c chosen and b, c, d following, b and c
    // remain.
    changeSelection((chosen) => new Set([...chosen].filter((email) => following.has(email))));
  });

  const toggle = useCallback(
    (email: string) =>
      changeSelection((now) => {
        const next = new Set(now);
        if (!next.delete(email)) next.add(email);
        // Removing an email passes even above the limit. Adding passes up to the 1000th, while the
        // 1001st shows the alert and leaves the selection as it was.
        if (!next.has(email) || next.size <= maxParticipantCount) return next;
        showMaxParticipantAlert();
        return now;
      }),
    [changeSelection],
  );

  /** Who has joined or left the talk meanwhile is chosen, or no longer chosen. */
  function takeOverMembers(members: ChatGroupContactBean[]) {
    const before = knownMembers.current;
    const now = othersAmong(members);
    knownMembers.current = now;
    changeSelection((chosen) => {
      // Only differences from the last known members count. With a, b before, b, c now and a, b, x
      // chosen, a goes, b and x stay and c is added at the end. Had the user unticked b, it would
      // stay unticked.
      const kept = [...chosen].filter((email) => now.has(email) || !before.has(email));
      return new Set([...kept, ...[...now].filter((email) => !before.has(email))]);
    });
  }

  const total = followers?.length ?? 0;
  // With 1200 followers, 1000 chosen already count as all. With no followers it is false, although
  // 0 equals 0.
  const isAllSelected = total > 0 && selection.size === Math.min(total, maxParticipantCount);
  return {
    /** Nothing until the server has answered. */
    shown: useMemo(
      () => followers?.filter(({ displayname }) => displayname.toLowerCase().includes(query.toLowerCase())),
      [followers, query],
    ),
    hasFailed,
    retry: ask,
    total,
    selection,
    isAllSelected,
    query,
    setQuery,

    takeOverMembers,
    toggle,

    toggleAll() {
      if (!followers) return;
      // Works on the whole list in its given order, whatever the search text hides.
      changeSelection(() => new Set(isAllSelected ? [] : emailsOf(followers.slice(0, maxParticipantCount))));
      if (!isAllSelected && total >= maxParticipantCount) showMaxParticipantAlert();
    },
  };
}
