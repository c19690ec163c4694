/*
 * Draws a business card at a given width, with the company on top, the person in the middle and
 * optionally phone and email at the bottom. The background picture comes first and fills the card
 * absolutely, so the texts that follow are painted over it. It keeps no state, which lets the card
 * pager and the details screen share it.
 */
import { Image } from "expo-image";
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { AppText, type AppTextProps } from "@/components/AppText";
import { Icon, type IconName } from "@/components/Icon";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import type { BusinessCardBean } from "./BusinessCardBean";
import { BG_TEMPLATE_LIST } from "./cardTemplates";

/**
 * Height divided by width: a card 320 wide becomes 198.4 high. Callers choose only the width.
 */
const ASPECT = 0.62;

interface CardFaceProps {
  card: BusinessCardBean;
  width: number;
  withContacts?: boolean;
  /** Drawn right of the company name. */
  action?: ReactNode;
}

/**
 * The caller's props are spread last and can replace each default. Passing a style would replace
 * the shrinking one instead of adding to it.
 */
const Line = (props: AppTextProps) => (
  <AppText color={Palette.color.COLOR_WHITE} numberOfLines={1} style={styles.line} {...props} />
);

/**
 * The icon is drawn even if the text is missing, so both contact rows keep their place.
 */
const Contact = ({ icon, text }: { icon: IconName; text?: string }) => (
  <View style={styles.row}>
    <Icon name={icon} size={12} color={Palette.color.COLOR_WHITE} />
    <Line size={11}>{text}</Line>
  </View>
);

/** A card on its background picture. */
export function CardFace({ card, width, withContacts, action }: CardFaceProps) {
  // An id outside the list finds undefined here, in which case no image is drawn and the card's
  // grey background shows.
  const picture = BG_TEMPLATE_LIST[card.templateId];
  return (
    <View style={[styles.card, { width, height: width * ASPECT }]}>
      {picture && <Image alt="" source={picture} contentFit="fill" style={StyleSheet.absoluteFill} />}
      <View style={[styles.row, styles.top]}>
        <Line font="bold">{card.companyName}</Line>
        {action}
      </View>
      <View style={styles.person}>
        <Line font="bold">{card.name}</Line>
        <Line size={10}>{card.position}</Line>
      </View>
      {withContacts && (
        <View style={styles.contacts}>
          <Contact icon="call" text={card.mobileNo} />
          <Contact icon="mail" text={card.email} />
        </View>
      )}
    </View>
  );
}

/**
 * Shrinking lines let a long company name be cut short instead of pushing the action off the card.
 * The person block takes all spare height, which keeps the contacts at the bottom edge.
 */
const styles = StyleSheet.create({
  card: {
    overflow: "hidden",
    padding: normalizePixel(18),
    borderRadius: normalizePixel(14),
    // Keeps the white text readable on a card without a picture.
    backgroundColor: Palette.color.COLOR_GREY_77,
  },
  row: { flexDirection: "row", alignItems: "center", gap: normalizePixel(8) },
  top: { justifyContent: "space-between" },
  line: { flexShrink: 1 },
  person: { flex: 1, marginTop: normalizePixel(20) },
  contacts: { gap: normalizePixel(4) },
});
