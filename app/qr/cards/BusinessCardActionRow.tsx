/*
 * Draws a row of icon buttons that act on one business card: opening its details, calling, mailing
 * and sharing. Two flags in the props settle which buttons appear, while Share is shown in every
 * case. The details and share buttons pass the card object on as a route parameter; the call and
 * mail buttons turn one of its fields into a link and open that.
 */
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { Icon, type IconName } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { openURLSchemeWithCallback } from "@/core/links/openLink";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";
import type { BusinessCardBean } from "./BusinessCardBean";
import { contactLink } from "./contactLink";

/**
 * With neither flag set the row holds More Info and Share. The details screen sets both, which
 * drops the button leading to itself and gives Call, Email and Share.
 */
interface BusinessCardActionRowProps {
  businessCardDetails: BusinessCardBean;
  isMyCard?: boolean;
  hideMoreInfoButton?: boolean;
  /** Adds "Call" and "Email". */
  shouldShowCompleteActionButton?: boolean;
}

/**
 * Expects an untranslated title. Every action takes an equal share of the width, so the row stays
 * evenly spaced whichever buttons are left out.
 */
function Action({ icon, title, onPress }: { icon: IconName; title: string; onPress(): void }) {
  return (
    <Touchable onPress={onPress} style={styles.action}>
      <View style={styles.circle}>
        <Icon name={icon} size={22} color={Palette.color.COLOR_BROWNIES_GREY} />
      </View>
      <AppText size={12} centered>
        {translate(title)}
      </AppText>
    </Touchable>
  );
}

export function BusinessCardActionRow(props: BusinessCardActionRowProps) {
  const { businessCardDetails, isMyCard } = props;
  // The details screen does not show isMyCard itself but hands it to the edit form, which picks
  // its titles by it; left out here, the form would treat an own card as a collected one.
  const showDetails = () =>
    NavigationService.navigate("BusinessCardDetails", { businessCardDetails, isMyCard });
  const call = () => openURLSchemeWithCallback(contactLink("tel", businessCardDetails.mobileNo));
  const write = () => openURLSchemeWithCallback(contactLink("mailto", businessCardDetails.email));
  const share = () => NavigationService.navigate("ShareBusinessCard", { businessCardDetails });

  return (
    <View style={styles.row}>
      {!props.hideMoreInfoButton && <Action icon="information" title="More Info" onPress={showDetails} />}
      {props.shouldShowCompleteActionButton && (
        <>
          <Action icon="call" title="Call" onPress={call} />
          <Action icon="mail" title="Email" onPress={write} />
        </>
      )}
      <Action icon="arrow-redo" title="Share" onPress={share} />
    </View>
  );
}

/**
 * The radius is half of the width and height, which makes the icon's background a circle; the
 * three values have to change together.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", paddingHorizontal: normalizePixel(24), paddingVertical: normalizePixel(12) },
  action: { flex: 1, alignItems: "center", gap: normalizePixel(6) },
  circle: {
    alignItems: "center",
    justifyContent: "center",
    width: normalizePixel(48),
    height: normalizePixel(48),
    borderRadius: normalizePixel(24),
    backgroundColor: Palette.color.COLOR_WHITE_SIX,
  },
});
