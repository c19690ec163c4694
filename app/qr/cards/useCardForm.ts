/*
 * Holds the card being typed in the add and edit form, and saves or deletes it. Each change is
 * merged into the card and reported to useUnsentWork. Saving checks the required fields before the
 * request and leaves closing the screen to useCardSave, while deleting closes it here.
 */
import { useState } from "react";
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { useUnsentWork } from "@/components/hooks/useUnsentWork";
import { showMultiOptionAlert } from "@/core/alerts";
import { checkRequiredEntries } from "@/core/formAlerts";
import { translate } from "@/core/i18n/translate";
import type { RouteParams } from "@/navigation/routeParams";
import { deleteBusinessCard } from "./api";
import { type BusinessCardBean, CardType } from "./BusinessCardBean";
import { CARD_SECTIONS } from "./cardFields";
import { useCardSave } from "./useCardSave";

// The other fields stay out of the request until something is typed into them.
const NEW_CARD = { id: "", name: "", position: "", mobileNo: "", companyName: "", templateId: 0 };

const REQUIRED_FIELDS = CARD_SECTIONS.flatMap(({ fields }) => fields).filter(({ required }) => required);

export function useCardForm(params: RouteParams["AddEditBusinessCard"]) {
  const ownScreen = useOwnScreen();
  const store = useCardSave(params.onSuccess);
  const noteWork = useUnsentWork();
  // Later spreads win: a card from the params replaces the blanks, and isMyCard decides the type
  // whatever that card held.
  const [card, setCard] = useState<BusinessCardBean>({
    ...NEW_CARD,
    ...params.businessCardDetails,
    type: params.isMyCard ? CardType.OWN : CardType.COLLECTED,
  });
  function change(changes: Partial<BusinessCardBean>) {
    noteWork();
    // Merging into the held state, not the rendered one, keeps both of two changes made before the
    // next render.
    setCard((held) => ({ ...held, ...changes }));
  }

  async function save() {
    // An empty or absent text counts as missing: a name of "" gives { "Full Name": false }.
    const filled = REQUIRED_FIELDS.map(({ field, label }) => [label, Boolean(card[field])]);
    if (!checkRequiredEntries(Object.fromEntries(filled))) return;
    await store(card, params);
  }

  async function remove() {
    // From the details screen two screens close, since the one beneath would still show the
    // deleted card.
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
