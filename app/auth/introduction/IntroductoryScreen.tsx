/*
 * Shows the introduction as pages to swipe or step through, ending at the sign-in screen. The page
 * index is the one shared state: the pager, the bullets and the button all read it, and both
 * swiping and Next change it through setPage. Skip and Get Started lead to the same place.
 */
import { useState } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { AnimatedPage } from "@/auth/views/AnimatedPage";
import { FormButton } from "@/auth/views/FormButton";
import { SkipRow } from "@/auth/views/SkipRow";
import { AppText } from "@/components/AppText";
import { CommonStyles } from "@/components/CommonStyles";
import { Pager } from "@/components/pager/Pager";
import { translate } from "@/core/i18n/translate";
import { navigateToLoginAsRootView } from "@/core/logout";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { type IntroductionItem, prepareIntroductionItems } from "./introductionItems";

const { COLOR_BLACK, COLOR_WHITE, COLOR_INTRO_TITLE, COLOR_INTRO_TEXT } = Palette.color;

export function IntroductoryScreen() {
  // The function itself is passed, not its result, so React calls it once on mounting. The slides
  // and their number then stay the same through all later renders.
  const [items] = useState(prepareIntroductionItems);
  const [page, setPage] = useState(0);
  // Taken from the hook and not from a fixed measure, so the pager gets a new width when the
  // window changes its size.
  const { width } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  // Label, action and Skip all switch on this. With four slides, page 2 still offers Next and
  // Skip, while page 3 offers only Get Started. Next can therefore never step past the end.
  const isLast = page === items.length - 1;

  return (
    <View style={[styles.screen, { paddingTop: insets.top, paddingBottom: insets.bottom }]}>
      <Pager
        count={items.length}
        page={page}
        onPageChange={setPage}
        width={width}
        renderPage={(index) => items[index] && <Slide {...items[index]} />}
        style={CommonStyles.defaultFlex}
      />
      <View aria-hidden style={styles.bullets}>
        {items.map((item, index) => (
          <View key={item.page} style={[styles.bullet, index === page && styles.currentBullet]} />
        ))}
      </View>
      <SkipRow skipTitle={isLast ? undefined : translate("Skip")} onSkip={navigateToLoginAsRootView}>
        <FormButton
          title={translate(isLast ? "Get Started" : "Next")}
          textColor={COLOR_BLACK}
          onPress={isLast ? navigateToLoginAsRootView : () => setPage(page + 1)}
        />
      </SkipRow>
    </View>
  );
}

/**
 * Here page is the name of the slide's animation, not the index that the screen keeps under the
 * same word. The still image is handed over along with it.
 */
function Slide({ image, page, title, description }: IntroductionItem) {
  return (
    <View style={CommonStyles.defaultFlex}>
      <AnimatedPage name={page} still={image} style={styles.illustration} />
      <AppText role="heading" font="bold" size={22} centered color={COLOR_INTRO_TITLE} style={styles.text}>
        {title}
      </AppText>
      <AppText size={13} centered color={COLOR_INTRO_TEXT} style={[styles.text, styles.description]}>
        {description}
      </AppText>
    </View>
  );
}

/**
 * The illustration asks for half the slide's height but may shrink, so it gives way when title and
 * description need the room. A bullet is drawn at opacity 0.1, and currentBullet, later in the
 * style array, raises that to 0.5 for the page on show.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLOR_WHITE },
  illustration: { height: "50%", flexShrink: 1, marginTop: normalizePixel(50) },
  text: { marginTop: normalizePixel(20), marginHorizontal: normalizePixel(30), userSelect: "none" },
  description: { lineHeight: normalizePixel(19) },
  bullets: {
    flexDirection: "row",
    justifyContent: "center",
    gap: normalizePixel(10),
    paddingVertical: normalizePixel(12),
  },
  bullet: {
    width: normalizePixel(9),
    height: normalizePixel(9),
    borderRadius: normalizePixel(5),
    backgroundColor: COLOR_BLACK,
    opacity: 0.1,
  },
  currentBullet: { opacity: 0.5 },
});
