/*
 * Turns a scanned text into a stored card and leads to the card holder tab. Parsing comes first,
 * so an unusable text ends in an alert and no request is sent.
 */
import { showAlert } from "@/core/alerts";
import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import { INVALID_CODE } from "@/qr/model/scanner/invalidCodeAlert";
import { saveBusinessCard } from "./api";
import { TAB_MODULES } from "./BusinessCardBean";
import { processVCardData } from "./vCard";

/** Collects a card that one of the general scanners has read, and shows it. */
export async function addScannedBusinessCard(text: string, fromLanding: boolean): Promise<void> {
  const card = processVCardData(text);
  if (!card) return showAlert(translate(INVALID_CODE));
  // Taken before the request, because the member may leave while it runs. The card then stays
  // stored, but no screen opens.
  const isStillHere = NavigationService.whileHere();
  const stored = await saveBusinessCard(card);
  if (!stored || !isStillHere()) return;
  NavigationService[fromLanding ? "push" : "replace"]("BusinessCard", {
    businessCardAddedDetails: stored,
    selectedTab: TAB_MODULES.MY_CARD_HOLDER,
    shouldGoToDetailsPage: true,
    fromLandingScreen: fromLanding,
  });
}
