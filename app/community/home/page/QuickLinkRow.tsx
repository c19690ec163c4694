/*
 * Lays quick links out as a sideways scrolling strip of buttons, translating their texts on render
 * and handing each link's `open` to its button.
 */
import { ScrollView, StyleSheet } from "react-native";
import { QuickLinkButton } from "@/community/model/widgets/QuickLinkButton";
import { Icon } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import type { QuickLink } from "./quickLinks";

export function QuickLinkRow({ links }: { links: QuickLink[] }) {
  if (links.length === 0) return null;
  // The untranslated text is the key, so two links of one row must not share it. A link with an
  // icon passes no title and keeps its text only as the label.
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
      {links.map(({ text, picture, icon, showBadgeDot, open }) => (
        <QuickLinkButton
          key={text}
          label={translate(text)}
          title={icon ? undefined : translate(text)}
          imagePath={picture?.img}
          icon={icon && <Icon name={icon} size={16} color={Palette.color.COLOR_WARM_GREY} />}
          showBadgeDot={showBadgeDot}
          onPress={open}
        />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ row: { paddingStart: normalizePixel(14) } });
