/*
 * Draws a scrolling row of shortcuts that starts with the custom feed button, then a divider, then
 * a fixed set of links. The custom feed button fetches the member's communities, shows them in a
 * selection sheet and passes the chosen ids to `applyCustomFeed`. Once those are saved, an event
 * on the bus comes back to this button and changes its label.
 */
import { use, useRef, useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { useStore } from "react-redux";
import { QuickLinkButton } from "@/community/model/widgets/QuickLinkButton";
import { Icon } from "@/components/Icon";
import { type SelectionListHandle, SelectionListModal } from "@/components/selection/SelectionListModal";
import { Constant } from "@/core/Constant";
import { inBackground } from "@/core/debugLog";
import { useAppEvent } from "@/core/eventBus";
import { translate } from "@/core/i18n/translate";
import { normalizePixel, ScreenMetrics } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { fetchCustomFeedChoices } from "@/landing/feed/api";
import { applyCustomFeed } from "@/landing/feed/customFeed";
import { PartnerAssistantOffered } from "@/landing/tabs/tabSets";
import type { RootState } from "@/store/RootState";
import { ASSISTANT_LINKS, STANDARD_LINKS } from "./quickLinkList";

const { COLOR_BORDER_LIGHT_GREY, COLOR_WARM_GREY, COLOR_WHITE } = Palette.color;

export function QuickLinks() {
  // The context value picks between two ready-made lists, so the same links keep their identity
  // from one draw to the next.
  const links = use(PartnerAssistantOffered) ? ASSISTANT_LINKS : STANDARD_LINKS;
  // The untranslated label does three jobs: it is the key, the text to translate and the name
  // given to `inBackground`. Two links in one list must therefore not share a label.
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.row}
      contentContainerStyle={styles.links}
    >
      <CustomFeedLink />
      <View style={styles.divider} />
      {links.map(({ label, picture, open }) => (
        <QuickLinkButton
          key={label}
          title={translate(label)}
          imagePath={picture}
          onPress={() => inBackground(label, open)}
          style={{ viewStyle: styles.link }}
        />
      ))}
    </ScrollView>
  );
}

/** Opens the sheet in which the member chooses the communities of the feed. */
function CustomFeedLink() {
  const store = useStore<RootState>();
  const sheet = useRef<SelectionListHandle<number>>(null);
  // The store is read once, when the button mounts, and not subscribed to. Later changes arrive
  // only through the event below, so code that switches the custom feed must emit
  // `HOME_FEED_CONFIG` as well as dispatch.
  const [isCustomized, setCustomized] = useState(
    () => store.getState().landingReducer.isCustomizedLandingPost,
  );
  useAppEvent(Constant.HOME_FEED_CONFIG, setCustomized);

  async function openSheet() {
    const choices = await fetchCustomFeedChoices();
    // A failed fetch leaves the sheet closed, while an empty list still opens it. The optional
    // call covers a sheet that has unmounted during the wait.
    if (choices) sheet.current?.openModal(choices);
  }

  // The press opens the sheet under either label. Finishing with no ids saves the feed as not
  // customised, and the label returns to "Custom Feed". The sheet takes three quarters of the
  // screen, for example 600 of a height of 800.
  return (
    <>
      <QuickLinkButton
        title={translate(isCustomized ? "All Feed" : "Custom Feed")}
        icon={<Icon name="options" size={20} color={COLOR_WHITE} />}
        onPress={openSheet}
        style={{ viewStyle: [styles.link, styles.customFeed], textStyle: styles.customFeedText }}
      />
      <SelectionListModal
        ref={sheet}
        headerTitle={translate("Customize your newsfeed")}
        viewHeight={ScreenMetrics.screenHeight * 0.75}
        modalStyle={styles.sheet}
        onDone={(ids) => applyCustomFeed(store, ids)}
      />
    </>
  );
}

const gap = normalizePixel(10);

const styles = StyleSheet.create({
  row: { backgroundColor: COLOR_WHITE },
  links: { alignItems: "center", paddingVertical: gap, paddingStart: normalizePixel(14) },
  link: { marginEnd: gap, boxShadow: "0 1px 3px rgba(0, 0, 0, 0.1)" },
  customFeed: { borderColor: COLOR_WARM_GREY, backgroundColor: COLOR_WARM_GREY },
  customFeedText: { color: COLOR_WHITE },
  divider: { width: 1, height: normalizePixel(24), marginEnd: gap, backgroundColor: COLOR_BORDER_LIGHT_GREY },
  sheet: { paddingBottom: normalizePixel(20) },
});
