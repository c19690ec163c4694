import { useState } from "react";
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { useUnsentWork } from "@/components/hooks/useUnsentWork";
import { showMultiOptionAlert } from "@/core/alerts";
import { checkRequiredEntries } from "@/core/formAlerts";
import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import type { RouteParams } from "@/navigation/routeParams";
import { deleteBusinessCard, saveBusinessCard } from "./api";
import { type BusinessCardBean, CardType } from "./BusinessCardBean";
import { CARD_SECTIONS } from "./cardFields";

// The other fields stay out of the request until something is typed into them.
const NEW_CARD = { id: "", name: "", position: "", mobileNo: "", companyName: "", templateId: 0 };

const REQUIRED_FIELDS = CARD_SECTIONS.flatMap(({ fields }) => fields).filter(({ required }) => required);

export function useCardForm(params: RouteParams["AddEditBusinessCard"]) {
  const ownScreen = useOwnScreen();
  const noteWork = useUnsentWork();
  const [card, setCard] = useState<BusinessCardBean>({
    ...NEW_CARD,
    ...params.businessCardDetails,
    type: params.isMyCard ? CardType.OWN : CardType.COLLECTED,
  });
  function change(changes: Partial<BusinessCardBean>) {
    noteWork();
    setCard((held) => ({ ...held, ...changes }));
  }

  async function save() {
    const filled = REQUIRED_FIELDS.map(({ field, label }) => [label, Boolean(card[field])]);
    if (!checkRequiredEntries(Object.fromEntries(filled))) return;
    const isStillHere = NavigationService.whileHere();
    const stored = await saveBusinessCard(card, params);
    if (!stored) return;
    const leadsOn = isStillHere();
    ownScreen.close();
    if (leadsOn) params.onSuccess?.({ data: stored });
  }

  async function remove() {
    if (await deleteBusinessCard(card.id)) ownScreen.close(params.fromCardDetailsScreen ? 2 : 1);
  }

  const askToDelete = () =>
    showMultiOptionAlert({
      message: translate("Confirm delete this card?"),
      optionsList: [
        { text: translate("Delete"), onPress: remove },
        { text: translate("Cancel"), style: "cancel" },
      ],
    });

  return { card, change, save, askToDelete };
}
