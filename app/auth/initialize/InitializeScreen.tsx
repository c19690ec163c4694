/*
 * Draws the waiting page between sign-in and the landing screen. It decides nothing about time:
 * useInitialize starts the sync, leaves after its delay and returns the dots, and each new dots
 * string renders the page again. Colours depend on the constant background alone.
 */
import { Image } from "expo-image";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { AppText } from "@/components/AppText";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel, ScreenMetrics } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { lumaIsDark } from "@/core/theme/luma";
import { useInitialize } from "./useInitialize";

const { COLOR_ZARNEL_APRICOT: BACKGROUND, COLOR_WHITE, COLOR_ZARNEL_DARK_GREY } = Palette.color;
/**
 * The threshold goes to lumaIsDark, which picks white for a background it finds dark and dark grey
 * otherwise. The product name in the heading asks with 200 and the other texts with 180, so the
 * two can come out in different colours.
 */
const textColor = (threshold: number) =>
  lumaIsDark(BACKGROUND, threshold) ? COLOR_WHITE : COLOR_ZARNEL_DARK_GREY;

export function InitializeScreen() {
  // Mounting this screen is what sets off the sync and the timers, so it should be mounted only
  // for a member who is already signed in.
  const dots = useInitialize();
  const insets = useSafeAreaInsets();
  return (
    <View style={[styles.screen, { paddingTop: insets.top, paddingBottom: insets.bottom }]}>
      <View style={styles.upper}>
        <Image source={AppImages.pre_login_sign_in.img} alt="" contentFit="contain" style={styles.picture} />
        <AppText
          role="heading"
          font="semiBold"
          size={22}
          centered
          color={textColor(180)}
          style={styles.heading}
        >
          {translate("Hooray! You’re now ready to experience zarnel")}
          <AppText font="boldItalic" size={22} color={textColor(200)}>
            {translate("zarnel")}
          </AppText>
        </AppText>
      </View>
      <View style={styles.lower}>
        <AppText color={textColor(180)} style={styles.status}>
          {`${translate("Initiating")} `}
          <AppText font="italic" color={textColor(180)}>
            {translate("zarnel")}
          </AppText>
        </AppText>
        <AppText aria-hidden color={textColor(180)} style={styles.dots}>
          {dots}
        </AppText>
      </View>
    </View>
  );
}

// The dots have a box of their own, so that the line stands still while they change.
const DOTS_WIDTH = normalizePixel(24);

/**
 * The upper and lower parts share the height 8 to 2. The start margin of the status text equals
 * the width of the dots box after it, so the words themselves sit in the middle of the row and not
 * the words plus dots.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: BACKGROUND },
  upper: { flex: 8, alignItems: "center", justifyContent: "center" },
  picture: { width: normalizePixel(100), height: normalizePixel(100) },
  heading: { width: ScreenMetrics.screenWidth * 0.6, marginTop: normalizePixel(50) },
  lower: { flex: 2, flexDirection: "row", alignItems: "center", justifyContent: "center" },
  status: { marginStart: DOTS_WIDTH },
  dots: { width: DOTS_WIDTH },
});
