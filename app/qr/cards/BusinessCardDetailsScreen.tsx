/*
 * Shows one business card in full: its face, its fields as labelled rows and the actions for it.
 * It starts with the card from the route, so there is something to draw at once, and reloads it by
 * id whenever the screen gains focus. The face, the rows, the edit button and the action row read
 * the same state, so a reload after returning from the edit form updates them together.
 */
import { type ReactNode, useCallback, useState } from "react";
import { ScrollView, StyleSheet, Text, View } from "react-native";
import { AppText } from "@/components/AppText";
import { HeaderTextButton } from "@/components/buttons/HeaderTextButton";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { translate } from "@/core/i18n/translate";
import { withWebScheme } from "@/core/links/linkKinds";
import { openURLSchemeWithCallback } from "@/core/links/openLink";
import { validURL } from "@/core/links/validURL";
import { normalizePixel, ScreenMetrics } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { loadBusinessCard } from "./api";
import { BusinessCardActionRow } from "./BusinessCardActionRow";
import { CardFace } from "./CardFace";

/**
 * Serves both as the panel's padding and in the width of the card face, which must agree for the
 * face to fit. With an inset of 20 on a screen 360 wide, the face gets 360 - 2 * 20 = 320.
 */
const INSET = normalizePixel(20);

const Row = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={styles.row}>
    <AppText font="bold" style={styles.label}>
      {translate(label)}
    </AppText>
    <AppText style={styles.value}>{children}</AppText>
  </View>
);

/**
 * Cuts the text into alternating runs of non-space and space, so joining the pieces gives the text
 * back unchanged. "see a.com" yields "see", " " and "a.com" at 0, 3 and 4; these offsets are
 * unique and serve as keys. Words accepted by validURL become links, and a missing text gives an
 * empty list.
 */
const withLinks = (text = "") =>
  [...text.matchAll(/\S+|\s+/g)].map(({ 0: word, index }) =>
    validURL(word) ? (
      <Text
        key={index}
        role="link"
        onPress={() => openURLSchemeWithCallback(withWebScheme(word))}
        style={styles.link}
      >
        {word}
      </Text>
    ) : (
      word
    ),
  );

export function BusinessCardDetailsScreen({ route }: ScreenProps<"BusinessCardDetails">) {
  const { businessCardDetails, isMyCard } = route.params;
  const { id = "" } = businessCardDetails;
  // The route's card is just the initial value: later renders keep what was loaded.
  const [card, setCard] = useState(businessCardDetails);
  // useCallback keeps the function identical while the id is the same, so the render caused by
  // setCard does not hand useOnFocus a new one. A load that yields nothing leaves the present card
  // on screen.
  useOnFocus(useCallback(() => void loadBusinessCard(id).then((loaded) => loaded && setCard(loaded)), [id]));

  // Passes the card from the state and not the one from the route, so the form opens with the
  // latest loaded values.
  const edit = () =>
    NavigationService.push("AddEditBusinessCard", {
      businessCardDetails: card,
      fromCardDetailsScreen: true,
      isEdit: true,
      isMyCard,
    });

  // The registration number is appended in brackets only if there is one: "Acme" with "123" reads
  // "Acme(123)", and without it just "Acme".
  return (
    <ScreenContainer
      edgeToEdge
      headerTitle={card.name}
      goBack={NavigationService.goBack}
      rightContent={<HeaderTextButton title={translate("Edit")} onPress={edit} />}
      contentContainerStyle={styles.content}
    >
      <View style={styles.panel}>
        <CardFace card={card} width={ScreenMetrics.screenWidth - 2 * INSET} />
      </View>
      <ScrollView contentContainerStyle={styles.rows}>
        <Row label="Name">{card.name}</Row>
        <Row label="Job Title">{card.position}</Row>
        <Row label="Email">{card.email}</Row>
        <Row label="Phone no.">{card.mobileNo}</Row>
        <Row label="Company">{card.companyName + (card.companyRegNo ? `(${card.companyRegNo})` : "")}</Row>
        <Row label="Tel No.">{card.phoneNo}</Row>
        <Row label="Fax No.">{card.faxNo1}</Row>
        <Row label="Website">{withLinks(card.website)}</Row>
        <Row label="Address">{[card.address1, card.address2, card.address3].join("\n")}</Row>
      </ScrollView>
      <BusinessCardActionRow businessCardDetails={card} hideMoreInfoButton shouldShowCompleteActionButton />
    </ScreenContainer>
  );
}

const styles = StyleSheet.create({
  content: { backgroundColor: Palette.color.COLOR_WHITE },
  panel: {
    padding: INSET,
    borderBottomWidth: 1,
    borderBottomColor: Palette.color.COLOR_BORDER_LIGHT_GREY,
    backgroundColor: Palette.color.COLOR_WHITE_THREE,
  },
  rows: { gap: normalizePixel(14), padding: INSET },
  row: { flexDirection: "row", gap: normalizePixel(8) },
  label: { minWidth: normalizePixel(100) },
  value: { flex: 1 },
  link: { color: Palette.color.COLOR_URL_BLUE, textDecorationLine: "underline" },
});
