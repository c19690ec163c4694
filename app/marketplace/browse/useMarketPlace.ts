/*
 * Supplies the marketplace browsing screen with its list, category picker and navigation. On focus
 * it either runs the keyword that the route brought along or, failing that, renews a list that has
 * become outdated. The result of useMarketItems is spread into the return value first, so the
 * pickCategory defined here takes the place of the one from there and adds a scroll to the top.
 */
import { useCallback, useLayoutEffect, useMemo, useRef } from "react";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { never, useRecord } from "@/components/hooks/useRecord";
import type { BackToTopHandle } from "@/components/lists/BackToTopList";
import { getMyEmailAddress } from "@/core/user/currentUser";
import { listMarketCategories } from "@/marketplace/api";
import { categoryPickerRows } from "@/marketplace/MarketCategory";
import { isOwnItem, type MarketItem } from "@/marketplace/MarketItem";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { ModalConstant, type PickerListRow } from "@/store/actions/modals";
import { useQueuedModal } from "@/store/useQueuedModal";
import { useMarketItems } from "./useMarketItems";

export function useMarketPlace({ route, navigation }: ScreenProps<"MarketPlace">) {
  const items = useMarketItems();
  const latestItems = useRef(items);
  // Without a dependency list this runs after every commit, so the focus callback reads the
  // current list and search through the ref. Were items a dependency of that callback instead, it
  // would get a new identity whenever items did.
  useLayoutEffect(() => {
    latestItems.current = items;
  });
  const grid = useRef<BackToTopHandle>(null);
  const { record: categories } = useRecord(listMarketCategories, { changedAt: never });
  // Until the categories are there, the rows are made from an empty array, so the picker has a
  // list to show in either case.
  const categoryRows = useMemo(() => categoryPickerRows(categories ?? []), [categories]);
  const picker = useQueuedModal(ModalConstant.PICKER_LIST_MODAL);

  const searchKeyword = route.params?.searchKeyword;
  useOnFocus(
    useCallback(() => {
      const { list, search } = latestItems.current;
      if (searchKeyword) {
        search(searchKeyword);
        // Used up: a return of focus must not repeat it, and the same link must work a second time.
        navigation.setParams({ searchKeyword: undefined });
      } else if (list.isOutdated()) {
        grid.current?.backToTop();
        void list[list.isLoaded ? "refresh" : "reload"]();
      }
    }, [navigation, searchKeyword]),
  );

  const openItem = useCallback(
    (item: MarketItem) =>
      NavigationService.navigate("MarketPlaceItemDetails", {
        isEditable: isOwnItem(item),
        itemId: item.itemId,
        myEmail: getMyEmailAddress(),
      }),
    [],
  );

  return {
    ...items,
    grid,
    categoryRows,
    picker,
    openItem,
    openPicker: () => picker.open({ dataList: categoryRows }),
    pickCategory(row: PickerListRow) {
      // Scrolls first, then calls the pickCategory of useMarketItems, which the returned method of
      // the same name hides from the screen.
      grid.current?.backToTop();
      items.pickCategory(row);
    },
    sell: () =>
      NavigationService.navigate("MarketPlaceSell", {
        isEditable: false,
        myEmail: getMyEmailAddress(),
      }),
  };
}
