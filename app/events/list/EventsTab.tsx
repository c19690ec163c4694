import { useState } from "react";
import { StyleSheet } from "react-native";
import { ThemedScreenContainer } from "@/components/ThemedScreenContainer";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { AddEventButton } from "./AddEventButton";
import { EventListBody } from "./EventListBody";
import { EventTabRow } from "./EventTabRow";

export function EventsTab() {
  const [isGoingTab, setGoingTab] = useState(false);
  return (
    <ThemedScreenContainer
      headerTitle={translate("Event")}
      headerTitleStyle={styles.title}
      rightContent={<AddEventButton />}
      rightContentStyle={styles.right}
      contentStyle={styles.content}
    >
      <EventTabRow isGoingTab={isGoingTab} onSelect={setGoingTab} />
      <EventListBody isGoingTab={isGoingTab} />
    </ThemedScreenContainer>
  );
}

const styles = StyleSheet.create({
  title: { fontFamily: Palette.fonts.FONT_PACIFICO, fontSize: normalizePixel(24) },
  right: { paddingHorizontal: normalizePixel(5) },
  content: { padding: 0 },
});
