import { Image } from "expo-image";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { AnimatedPage } from "@/auth/views/AnimatedPage";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel, ScreenMetrics } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { device } from "@/platform/device";
import { screen } from "@/platform/screen";
import { WebView } from "@/platform/WebView";
import type { SplashMedia } from "./themePictures";
import { useSplash } from "./useSplash";

const { screenWidth, screenHeight } = ScreenMetrics;
const isNotchedIPhone = device.os === "ios" && screen.hasNotch;

export function SplashScreen() {
  const { pictures, showsLogo, poweredBy, canSkip, skip } = useSplash();
  const { background, foreground, splash, bottomMedia } = pictures;
  const insets = useSafeAreaInsets();
  const main = foreground ?? splash;

  return (
    <View style={[styles.screen, showsLogo && styles.apricot]}>
      {background && (
        <Image source={background.uri} alt="" contentFit="fill" style={StyleSheet.absoluteFill} />
      )}
      {showsLogo && <AnimatedPage name="logoloop" style={styles.logo} />}
      {main && (
        <Image
          source={main.uri}
          accessibilityLabel={translate("Welcome screen")}
          contentFit={foreground ? "contain" : "fill"}
          style={StyleSheet.absoluteFill}
        />
      )}
      {bottomMedia && <BottomMedia {...bottomMedia} />}
      {poweredBy && (
        <Image
          source={(poweredBy === "dark" ? AppImages.splash_power_black : AppImages.splash_power_white).img}
          alt=""
          contentFit="contain"
          style={styles.poweredBy}
        />
      )}
      {canSkip && (
        <Touchable
          onPress={skip}
          hitSlop={10}
          style={[styles.skip, { top: insets.top + normalizePixel(16) }]}
        >
          <AppText font="semiBold" size={13} color={Palette.color.COLOR_WHITE}>
            Skip
          </AppText>
        </Touchable>
      )}
    </View>
  );
}

function BottomMedia({ mimeType, uri }: SplashMedia) {
  return (
    <View style={styles.bottom}>
      {mimeType === "html" ? (
        // The web view runs a stored page as bare text, out of reach of the app's files and storage.
        <WebView
          decorative
          source={{ uri }}
          accessibilityLabel={translate("Welcome screen")}
          style={isNotchedIPhone && styles.square}
        />
      ) : (
        <Image
          source={uri}
          alt=""
          contentFit="contain"
          contentPosition="bottom"
          style={StyleSheet.absoluteFill}
        />
      )}
    </View>
  );
}

const iPhoneBottomHeight = screenHeight / (isNotchedIPhone ? 2 : 1.8);

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    overflow: "hidden",
    backgroundColor: Palette.color.COLOR_WHITE,
  },
  apricot: { backgroundColor: Palette.color.COLOR_ZARNEL_APRICOT },
  logo: { width: screenWidth * 0.6, height: screenWidth * 0.6 },
  bottom: {
    position: "absolute",
    left: 0,
    right: 0,
    bottom: normalizePixel(-5),
    justifyContent: "flex-end",
    height: device.os === "android" ? screenHeight / 1.6 : iPhoneBottomHeight,
  },
  square: { flexGrow: 0, height: screenWidth },
  poweredBy: {
    position: "absolute",
    left: normalizePixel(30),
    right: normalizePixel(30),
    bottom: normalizePixel(30),
    height: normalizePixel(50),
  },
  skip: {
    position: "absolute",
    right: normalizePixel(16),
    paddingHorizontal: normalizePixel(16),
    paddingVertical: normalizePixel(6),
    borderRadius: normalizePixel(15),
    backgroundColor: Palette.color.COLOR_ZARNEL_DARK_GREY,
  },
});
