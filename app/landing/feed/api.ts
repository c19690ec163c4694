/*
 * Holds the feed's settings requests: reading which communities are chosen for the custom feed,
 * saving that choice, and reporting the notification switch. Answers from the server are typed
 * loosely and pass through field readers before the rest of the app sees them. The custom feed
 * flag and the notification flag go through the same `SAVE_SETTING` operation, each request
 * carrying only its own field.
 */
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import type { SelectionListItem } from "@/components/selection/selectionList";
import { Constant } from "@/core/Constant";
import type { ServerList } from "@/core/json";
import { withLoadingOverlay } from "@/core/loadingOverlay";
import { flag, id, listOf, type Readers, readFields, text } from "@/core/readFields";
import { getStoredText } from "@/core/storage";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkedRequest, requestUnderOverlay } from "@/core/webService/checkedRequest";
import { request } from "@/core/webService/request";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";

interface PostSettingOnWire extends Pick<CommunityItem, "privacy" | "role"> {
  id: number;
  name?: string | null;
  logo?: string | null;
  breadcrumbs?: unknown;
  isEnabled?: boolean | null;
}

/** One of the member's communities, and whether it is chosen for the custom feed (which also pins it). */
export type CommunityPostSetting = SelectionListItem<number>;

/**
 * Merges these fields and operations into the shared interfaces, which is what lets the request
 * functions check bodies and answers by type. It adds nothing at run time.
 */
declare module "@/core/webService/operations" {
  interface SettingChanges {
    notificationFlag?: "Y" | "N";
    isCustomizedLandingPost?: boolean;
  }
  interface Operations {
    getUserCommunityPostSetting: {
      body: NoBody;
      answer: { customizedCommunityList?: ServerList<PostSettingOnWire> };
    };
    editUserCommunityPostSetting: { body: { communityList: number[] }; answer: WebServiceResponse };
  }
}

const choiceFields: Readers<CommunityPostSetting> = {
  id,
  name: text,
  logo: text,
  breadcrumbs: listOf(text),
  isEnabled: flag,
};

/**
 * A row without a readable id gives undefined and is left out, since a choice is saved by its id
 * alone. A missing name becomes an empty text, so the row still appears.
 */
const readChoices = listOf((setting): CommunityPostSetting | undefined => {
  const choice = readFields(setting, choiceFields);
  return choice.id === undefined ? undefined : { ...choice, id: choice.id, name: choice.name ?? "" };
});

/** Gives nothing on a failure; a refusal has been alerted. */
export async function fetchCustomFeedChoices(): Promise<CommunityPostSetting[] | undefined> {
  const answer = await requestUnderOverlay(WebServiceURL.GET_USER_CMNT_POST_SETTING, {});
  // An answer without a list gives an empty array, which is truthy, so callers can tell "no
  // communities" from a failed request.
  return answer && (readChoices(answer.customizedCommunityList) ?? []);
}

/** True when the server took both the communities and the switch; a refusal has been alerted. */
export function saveCustomFeed(communityList: number[], isCustomizedLandingPost: boolean): Promise<boolean> {
  return withLoadingOverlay(async () => {
    // The communities go first, and the switch is sent only once they are accepted. False can
    // therefore also mean that the communities were saved but the switch was not.
    if (!(await checkedRequest(WebServiceURL.EDIT_USER_CMNT_POST_SETTING, { communityList }))) return false;
    return (await checkedRequest(WebServiceURL.SAVE_SETTING, { isCustomizedLandingPost })) !== undefined;
  });
}

/** Tells the server whether this phone wants notifications. */
export async function sendNotificationFlag(): Promise<void> {
  const stored = await getStoredText(Constant.ALLOW_NOTIFICATION_FLAG);
  // Only a stored "N" turns notifications off; with nothing stored yet, "Y" is sent.
  await request(WebServiceURL.SAVE_SETTING, { notificationFlag: stored === "N" ? "N" : "Y" });
}
