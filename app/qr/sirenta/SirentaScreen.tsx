/*
 * Puts the emergency screen together from two tabs above and one of two panels below. The screen
 * owns all the state: the chosen tab, the hold signal, the timer's stage and its time span. The
 * panels report presses through callbacks, and the stage decides which of them is mounted. The
 * tabs and the bottom panel do not affect each other.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { ImageButton } from "@/components/buttons/ImageButton";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { Icon } from "@/components/Icon";
import { UnderlineTabs } from "@/components/UnderlineTabs";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel } from "@/core/look/metrics";
import { NavigationService } from "@/navigation/NavigationService";
import { EmptyList } from "./EmptyList";
import { SosPanel } from "./SosPanel";
import { TimerSheet, type TimerSpan } from "./TimerSheet";
import { useSosHold } from "./useSosHold";

/**
 * The const assertion narrows the tab state to these two texts, so the comparison in the render
 * stops compiling if one is renamed here alone.
 */
const TABS = ["Emergency Assist", "Pending Request"] as const;

/** The emergency screen. Its signal and timer reach nobody yet, which is why `ENABLE_SIRENTA` is off. */
export function SirentaScreen() {
  const themeColor = useThemeColor();
  // The hook lives here and not in SosPanel because that panel is unmounted while the timer sheet
  // is up, and its state would be lost with it.
  const signal = useSosHold();
  const [tab, setTab] = useState<(typeof TABS)[number]>("Emergency Assist");
  // Pressing the timer button moves "off" to "choosing", where Set leads to "on" and Close back to
  // "off". Pressing it while "on" goes straight to "off" without showing the sheet.
  const [timer, setTimer] = useState<"off" | "choosing" | "on">("off");
  // The initializer runs once, so both times start at the moment the screen was first drawn, not
  // when the sheet opens. Kept here, the picked times are still there when the sheet is opened
  // again.
  const [span, setSpan] = useState<TimerSpan>(() => ({ start: new Date(), end: new Date() }));

  return (
    <ScreenContainer
      edgeToEdge
      headerTitle={translate("Sirenta")}
      goBack={NavigationService.goBack}
      containerHeaderStyle={styles.header}
      contentContainerStyle={styles.content}
      rightContent={
        <ImageButton
          imagePath={AppImages.icon_header_add_normal.img}
          size={24}
          label={translate("Add")}
          onPress={() => NavigationService.navigate("AddSirentaContact")}
          style={styles.add}
        />
      }
    >
      <UnderlineTabs tabs={TABS} selected={tab} onSelect={setTab} color={themeColor} />
      {tab === "Emergency Assist" ? (
        <EmptyList
          text="Assign one or more contact to initiate sirenta feature"
          picture={<Icon name="people-circle" size={110} color={themeColor} />}
        />
      ) : (
        <EmptyList />
      )}
      {timer === "choosing" ? (
        <TimerSheet
          span={span}
          onChange={setSpan}
          onSet={() => setTimer("on")}
          onClose={() => setTimer("off")}
        />
      ) : (
        <SosPanel
          themeColor={themeColor}
          signal={signal}
          isTimerOn={timer === "on"}
          onPressTimer={() => setTimer(timer === "on" ? "off" : "choosing")}
        />
      )}
    </ScreenContainer>
  );
}

const styles = StyleSheet.create({
  header: { boxShadow: "none" },
  content: { paddingBottom: 0 },
  add: { padding: normalizePixel(14) },
});
