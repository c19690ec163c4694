/*
 * Shows the user's own card and the collected cards on two tabs, each as a pager of card faces or,
 * when there is no current card, as an invitation to create one. useBusinessCards supplies the
 * cards, the selection and the handlers, so this screen keeps no state of its own. Swiping reports
 * the new page through setIndex, and the hook's page and current then drive the counter, the pager
 * and the action row. RecordGate stands between the loading state and this content.
 */
import { Image } from "expo-image";
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { IconButton } from "@/components/buttons/IconButton";
import { ThemedButton } from "@/components/buttons/ThemedButton";
import { PageSpinner } from "@/components/frames/PageSpinner";
import { RecordGate } from "@/components/frames/RecordGate";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { Pager } from "@/components/pager/Pager";
import { UnderlineTabs } from "@/components/UnderlineTabs";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel, ScreenMetrics } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import type { ScreenProps } from "@/navigation/routeParams";
import { BusinessCardActionRow } from "./BusinessCardActionRow";
import { CardFace } from "./CardFace";
import { useBusinessCards } from "./useBusinessCards";

/**
 * Leaves room at the sides for the neighbours. On a screen 400 wide with a gap of 14, the card is
 * 320 wide and has 40 on each side; 14 of that is gap, so 26 of the next card shows.
 */
const CARD_WIDTH = ScreenMetrics.screenWidth * 0.8;
const CARD_GAP = normalizePixel(14);

/**
 * The texts are translation keys, resolved in NoCards. This object also defines the prop type of
 * NoCards, so a property added here must be added to NO_COLLECTED_CARD too.
 */
const NO_OWN_CARD = {
  picture: AppImages.img_business_card_my_card.img,
  label: "Let's create your business card!",
  button: "Create My Business Card",
};
const NO_COLLECTED_CARD = {
  picture: AppImages.img_business_card_add_card.img,
  label: "Let's add your first business card!",
  button: "Add New Business Card",
};

/**
 * Used by both tabs; the caller picks the picture and texts and supplies the same handler for
 * either.
 */
function NoCards({ picture, label, button, onPress }: typeof NO_OWN_CARD & { onPress(): void }) {
  return (
    <View style={styles.empty}>
      <Image alt="" source={picture} contentFit="contain" style={styles.emptyPicture} />
      <AppText font="semiBold" size={18} centered>
        {translate(label)}
      </AppText>
      <ThemedButton title={translate(button)} onPress={onPress} />
    </View>
  );
}

export function BusinessCardScreen({ route }: ScreenProps<"BusinessCard">) {
  // The handlers that are not named here are gathered in actions, while the values needed for
  // drawing are taken out singly.
  const { isMyCard, setIsMyCard, state, cards, page, setIndex, current, ...actions } = useBusinessCards(
    route.params,
  );

  // Called by the pager with a page index. An index without a card gives an empty page instead of
  // an error. The edit button is built here because CardFace only places whatever action it is
  // given.
  function renderCard(index: number) {
    const card = cards[index];
    const editButton = (
      <IconButton
        icon="pencil"
        size={16}
        label={translate("Edit Card")}
        onPress={actions.edit}
        style={styles.edit}
      />
    );
    return (
      <View style={styles.page}>
        {card && <CardFace card={card} width={CARD_WIDTH} withContacts action={editButton} />}
      </View>
    );
  }

  // The tab labels double as the values that are compared, so a label changed in one place must
  // change in all of them. The key on the pager makes a tab switch mount a new one, so no scroll
  // position carries over from one list to the other. The counter adds 1 to the page, so page 0 of
  // 5 reads "1/5"; on the own tab it is empty.
  return (
    <ScreenContainer
      edgeToEdge
      headerTitle={translate("Business Card")}
      goBack={actions.goBack}
      rightContent={
        !isMyCard && (
          <IconButton
            icon="add"
            size={28}
            label={translate("Add Business Card")}
            onPress={actions.offerToAdd}
            style={styles.add}
          />
        )
      }
    >
      <UnderlineTabs
        tabs={["My Card", "My Card Holder"]}
        selected={isMyCard ? "My Card" : "My Card Holder"}
        onSelect={(tab) => setIsMyCard(tab === "My Card")}
      />
      <RecordGate state={state} skeleton={<PageSpinner />}>
        {() =>
          current ? (
            <View style={styles.body}>
              <AppText font="semiBold" centered color={Palette.color.COLOR_WARM_GREY} style={styles.position}>
                {isMyCard ? "" : `${page + 1}/${cards.length}`}
              </AppText>
              <Pager
                key={String(isMyCard)}
                count={cards.length}
                page={page}
                onPageChange={setIndex}
                width={CARD_WIDTH + CARD_GAP}
                drawDistance={2}
                renderPage={renderCard}
                style={styles.carousel}
              />
              <BusinessCardActionRow
                businessCardDetails={current}
                isMyCard={isMyCard}
                shouldShowCompleteActionButton={!isMyCard}
              />
            </View>
          ) : (
            <NoCards {...(isMyCard ? NO_OWN_CARD : NO_COLLECTED_CARD)} onPress={actions.addByHand} />
          )
        }
      </RecordGate>
    </ScreenContainer>
  );
}

/**
 * The body clips its overflow because the carousel does not: cards may reach beyond the pager but
 * not beyond the body. The minimum height of the counter keeps its line when the text is empty, so
 * the cards sit at the same height on both tabs.
 */
const styles = StyleSheet.create({
  add: { marginEnd: normalizePixel(10) },
  body: { flex: 1, overflow: "hidden", gap: normalizePixel(20), paddingTop: normalizePixel(56) },
  position: { minHeight: normalizePixel(20) },
  // The neighbouring cards peep in from the sides.
  carousel: { alignSelf: "center", overflow: "visible" },
  page: { alignItems: "center", userSelect: "none" },
  edit: {
    alignItems: "center",
    justifyContent: "center",
    width: normalizePixel(32),
    height: normalizePixel(32),
    padding: 0,
    borderRadius: normalizePixel(16),
    backgroundColor: Palette.color.COLOR_WHITE,
  },
  empty: { flex: 1, justifyContent: "center", gap: normalizePixel(20), padding: normalizePixel(40) },
  emptyPicture: { height: normalizePixel(190) },
});
