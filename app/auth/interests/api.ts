/*
 * Loads and saves the member's community interests, both under the app's overlay. Loading turns
 * the server's optional fields into complete entries for the chips. Saving sends back ids only,
 * then notes in the stored profile that interests have been set.
 */
import type { RecordAnswer } from "@/components/hooks/useRecord";
import { readList, type ServerList } from "@/core/json";
import { flag, text } from "@/core/readFields";
import { storeNewerProfile } from "@/core/user/storeNewerProfile";
import { WebServiceURL } from "@/core/WebServiceURL";
import { requestUnderOverlay } from "@/core/webService/checkedRequest";
import type { NoBody } from "@/core/webService/operations";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";

/**
 * Kept in the form the server sent, as the picker compares ids with === and a save returns them
 * unchanged.
 */
type CategoryId = number | string;

export interface InterestEntry {
  categoryId: CategoryId;
  name: string;
  selected: boolean;
}

declare module "@/core/webService/operations" {
  interface Operations {
    getUserCommunityInterestSetting: {
      body: NoBody;
      answer: {
        interestList?: ServerList<{
          categoryId: CategoryId;
          categoryName?: string | null;
          isEnabled?: boolean | null;
        }>;
      };
    };
    editUserCommunityInterestSetting: { body: { categoryList: CategoryId[] }; answer: WebServiceResponse };
  }
}

export async function loadInterests(): Promise<RecordAnswer<InterestEntry[]>> {
  const answer = await requestUnderOverlay(WebServiceURL.GET_USER_COMMUNITY_INTEREST_SETTING, {});
  const interests = readList(answer?.interestList)?.map(({ categoryId, categoryName, isEnabled }) => ({
    categoryId,
    name: text(categoryName) ?? "",
    selected: flag(isEnabled),
  }));
  // Three outcomes: a missing answer is passed on as it is, an answer without a readable list
  // becomes "unchanged", and an empty list stays an empty list, since ?? replaces only null and
  // undefined.
  return answer && (interests ?? "unchanged");
}

/** Whether the server took them. */
export async function saveInterests(chosen: InterestEntry[]): Promise<boolean> {
  // The caller has already filtered the list, so this is the full selection and not the difference
  // from the last save.
  const categoryList = chosen.map(({ categoryId }) => categoryId);
  if (!(await requestUnderOverlay(WebServiceURL.EDIT_USER_COMMUNITY_INTEREST_SETTING, { categoryList })))
    return false;
  // Reached only when the server has accepted, so a failed save leaves the profile's mark alone.
  // It is awaited, so the caller moves on after the profile is stored.
  await storeNewerProfile({ isCommunityInterestConfigured: true });
  return true;
}
