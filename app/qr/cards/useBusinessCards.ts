/*
 * Holds the state and actions of a business card screen with two tabs, the member's own cards and
 * the collected ones. Each tab has its own record, and the one in view is filtered through
 * cardChanges, so a deleted card goes without a new request. An added card comes back through
 * onSuccess and opens its details.
 */
import { useCallback, useRef, useState } from "react";
import { useRecord } from "@/components/hooks/useRecord";
import { showActionSheet } from "@/core/actionSheet";
import { Constant } from "@/core/Constant";
import { eventBus } from "@/core/eventBus";
import { translate } from "@/core/i18n/translate";
import { useRemaining } from "@/core/recordChanges";
import { NavigationService } from "@/navigation/NavigationService";
import type { RouteParams } from "@/navigation/routeParams";
import { cardChanges, listBusinessCards } from "./api";
import { type BusinessCardBean, CardType, type OnCardAdded, TAB_MODULES } from "./BusinessCardBean";

const SHEET_DELAY_MS = 100;

const listOwn = () => listBusinessCards({ type: CardType.OWN });

/** A new card that the server has given back without an id is found in the list. */
function openDetails(businessCardDetails: BusinessCardBean, isMyCard: boolean) {
  if (businessCardDetails.id)
    NavigationService.navigate("BusinessCardDetails", { businessCardDetails, isMyCard });
}

export function useBusinessCards(params: RouteParams["BusinessCard"] = {}) {
  const [isMyCard, setIsMyCard] = useState(params.selectedTab !== TAB_MODULES.MY_CARD_HOLDER);
  const [index, setIndex] = useState(0);
  // A ref, because the card has to wait for the first loaded list and is then used up, without a
  // render of its own.
  const pendingDetails = useRef(params.shouldGoToDetailsPage ? params.businessCardAddedDetails : undefined);

  const own = useRecord(listOwn, { empty: [] });
  const collected = useRecord(
    useCallback(async () => {
      const isStillHere = NavigationService.whileHere();
      const list = await listBusinessCards({ type: CardType.COLLECTED });
      if (list) {
        // A failed load keeps the card pending for the next one. A loaded list clears it even when
        // the member has left, so a later refresh does not open the details by surprise.
        if (pendingDetails.current && isStillHere()) openDetails(pendingDetails.current, false);
        pendingDetails.current = undefined;
      }
      return list;
    }, []),
    { empty: [] },
  );

  // Both tabs share the index, and a list can shrink under it.
  const state = isMyCard ? own : collected;
  const cards = useRemaining(cardChanges, state.record);
  // With 3 cards and index 5 the page is min(5, 2) = 2. With no cards it is max(0, -1) = 0, and
  // `current` is undefined.
  const page = Math.max(0, Math.min(index, cards.length - 1));
  // Setting state during a render makes React render again at once; index equals page by then, so
  // this cannot loop. The own tab shows just its first card and leaves the index alone, which
  // keeps the place in the other tab.
  if (!isMyCard && cards.length > 0 && page !== index) setIndex(page);
  const current = cards[isMyCard ? 0 : page];

  const onSuccess: OnCardAdded = ({ data }) => openDetails(data, isMyCard);
  const addByHand = () =>
    NavigationService.push("AddEditBusinessCard", { isEdit: false, isMyCard, onSuccess });
  const addByScan = () => NavigationService.navigate("ScanVcardQR", { onSuccess });

  function offerToAdd() {
    const options = [
      { text: translate("Scan QR Code"), onPress: addByScan },
      { text: translate("Input Manually"), onPress: addByHand },
    ];
    setTimeout(() => showActionSheet({ title: translate("Add Business Card"), options }), SHEET_DELAY_MS);
  }

  const edit = () =>
    NavigationService.push("AddEditBusinessCard", {
      businessCardDetails: current,
      isEdit: true,
      isMyCard,
    });

  function goBack() {
    if (params.fromLandingScreen) eventBus.emit(Constant.RELOAD_SCANPRAMB_PAGE, {});
    NavigationService.goBack();
  }

  return {
    isMyCard,
    setIsMyCard,
    state,
    cards,
    page,
    setIndex,
    current,
    addByHand,
    offerToAdd,
    edit,
    goBack,
  };
}
