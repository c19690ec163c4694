/*
 * Shows the member's events as a root tab with a switch between all and going. The choice is state
 * of this component and is passed down as a flag. A single `EventListBody` serves both tabs, so a
 * change of tabs gives its hook a new flag instead of showing another list.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { TabRootFrame } from "@/components/frames/TabRootFrame";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { AddEventButton } from "./AddEventButton";
import { EventListBody } from "./EventListBody";
import { EventTabRow } from "./EventTabRow";

export function EventsTab() {
  const [isGoingTab, setGoingTab] = useState(false);
  return (
    <TabRootFrame
      headerTitle={translate("Event")}
      headerTitleStyle={styles.title}
      rightContent={<AddEventButton />}
      rightContentStyle={styles.right}
    >
      <EventTabRow isGoingTab={isGoingTab} onSelect={setGoingTab} />
      <EventListBody isGoingTab={isGoingTab} />
    </TabRootFrame>
  );
}

const styles = StyleSheet.create({
  title: { fontFamily: Palette.fonts.FONT_PACIFICO },
  right: { paddingHorizontal: normalizePixel(5) },
});
