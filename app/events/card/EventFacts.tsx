/*
 * Lays out the facts of an event as a column: a row with the date text, an optional status pill
 * and the caller's children, then a venue line and a URL line. The date text arrives finished in
 * `dateLine`, while the status is worded here by statusText and the link comes from linkOf. Venue
 * text goes through splitAtLinks, and the pieces that can be opened are drawn as Address, the same
 * component that the URL line uses.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { CommonStyles } from "@/components/CommonStyles";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { translate } from "@/core/i18n/translate";
import { openURLLink } from "@/core/links/openLink";
import { splitAtLinks } from "@/core/links/textLinks";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import type { EventBean } from "@/events/EventBean";
import { linkOf } from "@/events/EventBean";
import { statusText } from "./eventTexts";

interface EventFactsProps {
  event: EventBean;
  /**
   * Can hold a line break between start and end, so the text that shows it has no line limit.
   */
  dateLine: string;
  /**
   * False leaves out the pill but not the children.
   */
  showStatus: boolean;
  /** For the venue and the link. Unlimited by default. */
  lines?: number;
  /** Stands after the status. */
  children?: ReactNode;
}

/** When and where an event is, its link, and whether the member is going. */
export function EventFacts({ event, dateLine, showStatus, lines, children }: EventFactsProps) {
  const themeColor = useThemeColor();
  // An empty string in either one drops its whole line, label included.
  const { venue, eventUrl } = event;
  // When there is a link, the URL line shows and opens this value; otherwise the raw eventUrl
  // stands there as plain text.
  const link = linkOf(event);
  return (
    <View style={styles.facts}>
      <View style={styles.row}>
        <AppText font="bold" size={13} color={themeColor} style={CommonStyles.defaultFlex}>
          {dateLine}
        </AppText>
        {showStatus && (
          <View style={styles.pill}>
            <AppText
              font="bold"
              size={11}
              numberOfLines={1}
              adjustsFontSizeToFit
              color={Palette.color.COLOR_WHITE}
            >
              {statusText(event)}
            </AppText>
          </View>
        )}
        {children}
      </View>
      {venue !== "" && (
        <AppText size={13} numberOfLines={lines}>
          {translate("Venue: ")}
          {splitAtLinks(venue).map(({ at, text, open }) =>
            open ? <Address key={at} text={text} onPress={open} /> : text,
          )}
        </AppText>
      )}
      {eventUrl !== "" && (
        <AppText size={13} numberOfLines={lines}>
          {translate("URL: ")}
          {link ? <Address text={link} onPress={() => openURLLink(link)} /> : eventUrl}
        </AppText>
      )}
    </View>
  );
}

/**
 * Drawn inside the AppText of the venue or the URL, so that a link flows and wraps with the words
 * around it and counts towards their line limit.
 */
const Address = ({ text, onPress }: { text: string; onPress(): void }) => (
  <AppText
    role="link"
    size={13}
    color={Palette.color.COLOR_URL_BLUE}
    onPress={onPress}
    style={styles.address}
  >
    {text}
  </AppText>
);

const styles = StyleSheet.create({
  facts: { gap: normalizePixel(4) },
  row: { flexDirection: "row", alignItems: "center", gap: normalizePixel(8) },
  pill: {
    paddingHorizontal: normalizePixel(10),
    paddingVertical: normalizePixel(4),
    borderRadius: normalizePixel(12),
    backgroundColor: Palette.color.COLOR_PLACEHOLDER_LIGHT_GREY,
  },
  address: { textDecorationLine: "underline" },
});
