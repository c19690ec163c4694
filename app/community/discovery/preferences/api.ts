/*
 * Loads and saves two settings of a member: which communities are pinned, and which may notify.
 * The loaders turn the `id` and `name` of the wire into `cmntId` and `cmntTitle`, and the savers
 * send ids back. A loader passes a falsy answer on as it is and says "unchanged" when an answer
 * holds no readable list, so that this is not taken for an empty one.
 */
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import type { RecordAnswer } from "@/components/hooks/useRecord";
import type { LoadPage } from "@/components/lists/Page";
import { readList, type ServerList } from "@/core/json";
import { flag, text } from "@/core/readFields";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkedRequest, requestUnderOverlay } from "@/core/webService/checkedRequest";
import { requestForScreen } from "@/core/webService/requestForScreen";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";

export interface PinnableCommunity extends Pick<CommunityItem, "logo" | "privacy" | "role"> {
  cmntId: number;
  cmntTitle: string;
}

export interface PinLists {
  /**
   * The order matters, as `savePins` sends the ids in it.
   */
  pinned: readonly PinnableCommunity[];
  other: readonly PinnableCommunity[];
}

export interface CommunityNotificationSetting extends CommunityItem {
  cmntId: number;
  isEnabled: boolean;
}

interface NotificationSettingOnWire extends CommunityItem {
  id: number;
  name?: string | null;
  isEnabled?: boolean | null;
}

/**
 * Merges these two operations into the shared interface, so that their bodies and answers are
 * typed.
 */
declare module "@/core/webService/operations" {
  interface Operations {
    getUserCommunityNotificationSetting: {
      body: NoBody;
      answer: { settingList?: ServerList<NotificationSettingOnWire> };
    };
    editUserCommunityNotificationSetting: {
      body: { editList: { id: number; isEnabled: boolean }[] };
      answer: WebServiceResponse;
    };
  }
}

/** An entry that is marked neither way belongs to neither list. */
export async function fetchPins(): Promise<RecordAnswer<PinLists>> {
  const answer = await requestForScreen(WebServiceURL.GET_USER_CMNT_POST_SETTING, {});
  const settings = readList(answer?.customizedCommunityList);
  if (!settings) return answer && "unchanged";
  // The strict comparison keeps unmarked entries out: with 1 marked true, 2 marked false and 3
  // without a mark, `pinned` gets 1, `other` gets 2, and 3 is dropped.
  const marked = (mark: boolean) =>
    settings
      .filter(({ isEnabled }) => isEnabled === mark)
      .map(({ id, name, logo, privacy, role }) => ({
        cmntId: id,
        cmntTitle: name ?? "",
        logo: logo ?? undefined,
        privacy,
        role,
      }));
  return { pinned: marked(true), other: marked(false) };
}

/**
 * Sends the full list of pins and not a difference, so an empty list means no pins at all.
 */
export const savePins = (pinned: PinLists["pinned"]) =>
  requestUnderOverlay(WebServiceURL.EDIT_USER_CMNT_POST_SETTING, {
    communityList: pinned.map(({ cmntId }) => cmntId),
  });

export const fetchNotificationSettings: LoadPage<CommunityNotificationSetting> = async () => {
  const answer = await requestForScreen(WebServiceURL.GET_USER_CMNT_NOTIFICATION_SETTING, {});
  // `shown` is spread first, so that the fields set below win over any of the same name from the
  // wire.
  const rows = readList(answer?.settingList)?.map(({ id, name, isEnabled, ...shown }) => ({
    ...shown,
    cmntId: id,
    cmntTitle: text(name) ?? "",
    isEnabled: flag(isEnabled),
  }));
  return answer && (rows ? { rows } : "unchanged");
};

/**
 * Sends just the settings that were touched: a map of 2 to false becomes one entry with `id` 2 and
 * `isEnabled` false.
 */
export const saveNotificationSettings = (edits: ReadonlyMap<number, boolean>) =>
  checkedRequest(WebServiceURL.EDIT_USER_CMNT_NOTIFICATION_SETTING, {
    editList: [...edits].map(([id, isEnabled]) => ({ id, isEnabled })),
  });
