import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { NavigationService } from "@/navigation/NavigationService";
import { saveBusinessCard } from "./api";
import type { BusinessCardBean, OnCardAdded } from "./BusinessCardBean";

/** Stores a card, closes the screen and hands the card to whoever opened it, unless the member has gone on since. */
export function useCardSave(onSuccess: OnCardAdded | undefined) {
  const { close } = useOwnScreen();
  return async (card: BusinessCardBean, options?: { isEdit?: boolean }) => {
    const isStillHere = NavigationService.whileHere();
    const data = await saveBusinessCard(card, options);
    if (!data) return;
    const leadsOn = isStillHere();
    close();
    if (leadsOn) onSuccess?.({ data });
  };
}
