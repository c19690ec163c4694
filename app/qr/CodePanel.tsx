/*
 * Puts its children into a bordered white card that scrolls, under a header with a title and a way
 * back.
 */
import type { ReactNode } from "react";
import { ScrollView, StyleSheet } from "react-native";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";

/** The frame of the screens that hold a code up for another phone: one white card. */
export function CodePanel({ title, children }: { title: string; children: ReactNode }) {
  return (
    <ScreenContainer headerTitle={title} goBack={NavigationService.goBack}>
      <ScrollView style={styles.card} contentContainerStyle={styles.content}>
        {children}
      </ScrollView>
    </ScreenContainer>
  );
}

/**
 * The flexGrow lets the content fill the card, so that a small code is centred; content taller
 * than the card grows past it and scrolls instead.
 */
const styles = StyleSheet.create({
  card: {
    marginTop: normalizePixel(20),
    borderWidth: 1,
    borderRadius: normalizePixel(16),
    borderColor: Palette.color.COLOR_BORDER_LIGHT_GREY,
    backgroundColor: Palette.color.COLOR_WHITE,
  },
  content: { flexGrow: 1, alignItems: "center", justifyContent: "center", padding: normalizePixel(16) },
});
