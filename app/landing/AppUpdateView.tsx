/*
 * Draws the update prompt from the version answer kept in the session: a picture, the remarks and
 * one or two buttons. Putting it off dispatches `setCustomViews(false)`, while "Update" opens the
 * store address and dispatches nothing.
 */
import { useState } from "react";
import { Image, StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { ThemedButton } from "@/components/buttons/ThemedButton";
import { Touchable } from "@/components/buttons/Touchable";
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { linking } from "@/platform/linking";
import { setCustomViews } from "@/store/actions/overlays";
import { useAppDispatch } from "@/store/hooks";

/** Asks the member to install a newer version. Only an optional update can be put off. */
export function AppUpdateView() {
  const dispatch = useAppDispatch();
  const { forceUpdateApp } = AppSession.getInstance();
  // An expired session is cleared, the version answer with it, while this prompt stays up.
  const [firstAnswer] = useState(forceUpdateApp);
  // The session's present answer comes first. If it was there at the first render and is undefined
  // at a later one, the remarks, the address and the choice of buttons still come from the first.
  const update = forceUpdateApp ?? firstAnswer;
  // Any other option, and also a missing answer, leaves out the button for later.
  const isOptional = update?.upgradeOption === Constant.ZR_APP_UPDATE.OPTIONAL;

  function openStorePage() {
    // Without an address the press does nothing.
    if (update?.appstoreUrl) void linking.openUrl(update.appstoreUrl);
  }

  return (
    <View style={styles.panel}>
      <Image aria-hidden source={AppImages.versionUpdate.img} resizeMode="contain" style={styles.picture} />
      <AppText
        font="semiBold"
        size={15}
        centered
        numberOfLines={5}
        adjustsFontSizeToFit
        minimumFontScale={0.4}
      >
        {update?.remarks}
      </AppText>
      <View style={styles.buttons}>
        {isOptional && (
          <Touchable onPress={() => dispatch(setCustomViews(false))} style={styles.half}>
            <AppText centered color={Palette.color.COLOR_BLACK} style={styles.later}>
              {translate("May be later")}
            </AppText>
          </Touchable>
        )}
        <View style={isOptional ? styles.half : styles.alone}>
          <ThemedButton title={translate("Update")} onPress={openStorePage} />
        </View>
      </View>
    </View>
  );
}

/**
 * One measure for the panel's margin, padding, corner radius and the space between its children,
 * so changing it moves all four.
 */
const gap = normalizePixel(20);

/**
 * Two buttons share the row equally through `half`; a single one takes 70% of it, centred by
 * `buttons`.
 */
const styles = StyleSheet.create({
  panel: {
    gap,
    marginHorizontal: gap,
    padding: gap,
    borderRadius: gap,
    backgroundColor: Palette.color.COLOR_WHITE,
  },
  picture: { width: "100%", height: normalizePixel(220) },
  buttons: { flexDirection: "row", alignItems: "center", justifyContent: "center" },
  half: { flex: 1 },
  alone: { width: "70%" },
  later: { paddingVertical: normalizePixel(12), textDecorationLine: "underline" },
});
