/*
 * Lists mention suggestions as tappable rows with initials and a name, and hands the chosen
 * candidate to the caller. It keeps no state and does no filtering, so the rows are exactly the
 * suggestions passed in, keyed by `id`, which must therefore be unique.
 */
import { ScrollView, StyleSheet } from "react-native";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { Touchable } from "@/components/buttons/Touchable";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";
import type { MentionCandidate } from "./useMentions";

const ROW_HEIGHT = normalizePixel(45);
/**
 * Caps the height at three rows; a fourth suggestion is reached by scrolling.
 */
const VISIBLE_ROWS = 3;

interface MentionPanelProps {
  suggestions: MentionCandidate[];
  onChoose(candidate: MentionCandidate): void;
}

export function MentionPanel({ suggestions, onChoose }: MentionPanelProps) {
  // With "always", a tap reaches its row while the keyboard is open, instead of being spent on
  // closing the keyboard.
  return (
    <ScrollView nestedScrollEnabled keyboardShouldPersistTaps="always" style={styles.panel}>
      {suggestions.map((candidate) => (
        <Touchable key={candidate.id} onPress={() => onChoose(candidate)} style={styles.row}>
          <AvatarImage size={ROW_HEIGHT} borderRadius={0} title={getInitials(candidate.name)} />
          <AppText font="semiBold" size={13} numberOfLines={1} style={styles.name}>
            {candidate.name || candidate.id}
          </AppText>
        </Touchable>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  panel: {
    flexGrow: 0,
    maxHeight: VISIBLE_ROWS * ROW_HEIGHT,
    backgroundColor: Palette.color.COLOR_WHITE_FOUR,
  },
  row: { flexDirection: "row", alignItems: "center", height: ROW_HEIGHT },
  name: { flex: 1, paddingHorizontal: normalizePixel(12) },
});
