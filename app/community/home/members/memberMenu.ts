/*
 * Builds the action sheet for a member and carries out what is picked from it. Which entries
 * appear depends on the user's own standing in `community` and on the member's role. The changing
 * actions follow one pattern: ask where needed, send the request through the api functions, and
 * call back only after an answer.
 */
import { customStartChatting } from "@/chat/engine/privateChat/privateRooms";
import type { CommunityMemberBean } from "@/community/home/CommunityMemberBean";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { CommunityRoleType, hasRole } from "@/community/model/standing";
import { askForReason } from "@/components/dialogs/askForReason";
import { DeleteReasonDialog } from "@/components/dialogs/ReasonDialog";
import { showActionSheet } from "@/core/actionSheet";
import { showMultiOptionAlert } from "@/core/alerts";
import { inBackground } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import { getMyEmailAddress } from "@/core/user/currentUser";
import { removeMember, setAdmin, transferOwnership } from "./api";

const { OWNER, ADMIN } = CommunityRoleType;

/**
 * Both sides are lowered, so an address that differs only in case still counts as the user's own.
 */
export const isMe = ({ userId }: CommunityMemberBean) =>
  userId.toLowerCase() === getMyEmailAddress().toLowerCase();

interface MemberMenuOptions {
  /** With the user's own role as last seen. */
  community: CommunityItem;
  onChanged(): void;
  onRemoved(): void;
  onHandedOver(): void;
}

/** What the user can do with another member. The user's own entry opens nothing. */
export function showMemberMenu(
  member: CommunityMemberBean,
  { community, onChanged, onRemoved, onHandedOver }: MemberMenuOptions,
) {
  if (isMe(member)) return;
  const { id, userId, name, avatar, role } = member;
  // `superUser` is turned into a string first, so that 1 and "1" both match; an absent value
  // becomes "undefined" and does not.
  const moderates = hasRole(community, OWNER, ADMIN) || String(community.superUser) === "1";

  const startChat = () =>
    customStartChatting({ userEmailAddress: userId, userAvatar: avatar, userDisplayName: name });

  async function handOver() {
    if (!(await transferOwnership(id))) return;
    // Comes before `onChanged`, so the caller learns that the user is no longer the owner before
    // it is told that the members have changed.
    onHandedOver();
    onChanged();
  }
  const askToHandOver = () =>
    showMultiOptionAlert({
      message: "Are you sure? Your role as the Owner for this community will be revoked.",
      optionsList: [
        { text: "Confirm", onPress: handOver },
        { text: translate("Cancel"), style: "cancel" },
      ],
    });

  async function toggleAdmin() {
    // `role` is the one the member had when the menu opened, the same that chose the entry's text,
    // so the request matches what the user read.
    if (await setAdmin(id, role !== ADMIN)) onChanged();
  }

  const askToRemove = () =>
    askForReason(DeleteReasonDialog, {
      blankMessage: "Remove reason cannot be blank",
      async onReason(reason, close) {
        // Returning early leaves `close` uncalled, so a failed removal does not dismiss the dialog
        // from here.
        if (!(await removeMember(community.cmntId, id, reason))) return;
        close();
        onRemoved();
      },
    });

  // The middle value decides whether an entry is offered. A super user without a role gets the
  // admin and remove entries but not "Assign Owner", which requires being the owner.
  const entries: [text: string, isOffered: boolean, action: () => unknown][] = [
    ["Start Chat", true, startChat],
    ["Assign Owner", hasRole(community, OWNER) && role !== OWNER, askToHandOver],
    [role === ADMIN ? "Revoke Admin" : "Assign Admin", moderates, toggleAdmin],
    ["Remove Follower", moderates, askToRemove],
  ];
  // `destructive` is found by comparing the function, not the text, so rewording the entry does
  // not lose the mark.
  showActionSheet({
    title: translate("Please select an action"),
    options: entries
      .filter(([, isOffered]) => isOffered)
      .map(([text, , action]) => ({
        text: translate(text),
        destructive: action === askToRemove,
        onPress: () => inBackground(text, action),
      })),
  });
}
