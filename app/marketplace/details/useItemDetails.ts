/*
 * Loads one marketplace item and gives the details screen its state, its ownership and the actions
 * on it. loadItem asks the server, useRecord keeps the answer, and the returned state tells a
 * refused request from an item that no longer exists. Editing, sharing, calling and messaging do
 * nothing until the item is there, whereas deleting and reporting need only its id.
 */
import { useCallback } from "react";
import { askToReport } from "@/components/dialogs/askToReport";
import { useCloseWhenGone } from "@/components/hooks/useCloseWhenGone";
import { useIsMounted } from "@/components/hooks/useIsMounted";
import { useOneAtATime } from "@/components/hooks/useOneAtATime";
import { type RecordAnswer, useRecord } from "@/components/hooks/useRecord";
import { showActionSheet } from "@/core/actionSheet";
import { showMultiOptionAlert } from "@/core/alerts";
import { Constant, REPORT_TYPE } from "@/core/Constant";
import { logFailure } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import { openURLSchemeWithCallback } from "@/core/links/openLink";
import { shareOwnLink } from "@/core/links/shareOwnLink";
import { listMarketItems } from "@/marketplace/api";
import { itemChanges } from "@/marketplace/itemChanges";
import { isOwnItem, type MarketItem } from "@/marketplace/MarketItem";
import { NavigationService } from "@/navigation/NavigationService";
import type { RouteParams } from "@/navigation/routeParams";
import { countSellerContact, deleteMarketItem } from "./api";
import { chatWithSeller } from "./chatWithSeller";

const option = (text: string, onPress: () => void) => ({ text: translate(text), onPress });

interface ItemAnswer {
  /** Absent once it has been deleted, for which some servers refuse to answer. */
  item?: MarketItem;
  isRefused: boolean;
}

async function loadItem(itemId: number | string): Promise<RecordAnswer<ItemAnswer>> {
  // Without an id there is nothing to ask for, so the screen goes back and the record gets
  // undefined as its answer.
  if (!itemId) return void NavigationService.goBack();
  const answer = await listMarketItems({ action: "V", itemId });
  const [item] = answer?.items ?? [];
  // The requested id comes first in the spread, so it only fills in when the item has no itemId of
  // its own. A missing answer is passed on as it is and does not turn into an answer without an
  // item, which would count as gone.
  return answer && { isRefused: answer.isRefused, item: item && { itemId, ...item } };
}

export function useItemDetails({ itemId = "", isEditable = false }: RouteParams["MarketPlaceItemDetails"]) {
  // The loader keeps its identity for as long as the id stays the same, and a new id makes a new
  // one.
  const { record: answer, ...state } = useRecord(useCallback(() => loadItem(itemId), [itemId]));
  const item = answer?.item;
  // The route's isEditable is only a guess until the item arrives. If it says true but the loaded
  // item is someone else's, isOwner becomes false.
  const isOwner = item ? isOwnItem(item) : isEditable;
  const isMounted = useIsMounted();
  useCloseWhenGone(itemChanges, itemId);

  function edit() {
    if (!item) return;
    // Pushed, so that the form leads back here even if another one is open lower down.
    NavigationService.push("MarketPlaceSell", { isEditable: true, itemId, marketItem: item });
  }

  const askToDelete = () =>
    showMultiOptionAlert({
      message: "Are you sure to delete this market item?",
      optionsList: [
        { text: translate("Cancel"), style: "cancel" },
        option("Delete", () => deleteMarketItem(itemId)),
      ],
    });

  const report = () =>
    askToReport(REPORT_TYPE.REPORT_MARKETPLACE_ITEM, itemId, {
      placeholderMessage: translate(
        "Let the admins know what's wrong with this item. No one else will know your identity in this report.",
      ),
    });

  function share() {
    if (item) shareOwnLink(Constant.ZR_CUSTOM_URL.marketplaceItemDetailsIdentifier, item.itemId);
  }

  function call() {
    if (item?.mobileNo) void openURLSchemeWithCallback(`tel:${item.mobileNo}`);
  }

  const message = useOneAtATime(async () => {
    if (!item) return;
    // Counted before the chat is tried, so a contact counts even if the look-up then fails.
    countSellerContact(itemId);
    // Taken before the slow look-up starts, so that it refers to the screen on which the member
    // asked. Together with isMounted it keeps a late chat from opening over another screen.
    const isStillHere = NavigationService.whileHere();
    await chatWithSeller(item, () => isMounted() && isStillHere()).catch((error) =>
      logFailure("contact seller", error),
    );
  });

  // The spread comes first so that the fields after it override those of useRecord. A refused
  // answer gives hasFailed true and isGone false; an accepted one without an item gives isGone
  // true. With no answer at all, isGone is false and hasFailed is whatever useRecord says.
  return {
    state: {
      ...state,
      record: item,
      hasFailed: state.hasFailed || answer?.isRefused === true,
      isGone: answer?.isRefused === false && !item,
    },
    item,
    isOwner,
    showMoreMenu() {
      const entries = isOwner
        ? [option("Edit", edit), { ...option("Delete", askToDelete), destructive: true }]
        : [option("Report", report)];
      showActionSheet({ options: [...entries, option("Share", share)] });
    },
    contactSeller() {
      if (item?.isAllowMobileNo)
        showActionSheet({ options: [option("Call", call), option("Message", message)] });
      else void message();
    },
  };
}
