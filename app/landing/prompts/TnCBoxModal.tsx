/*
 * Asks the member to agree to new terms before going on. The links in the sentence open the
 * documents in a viewer, the checkbox enables the button, and the button marks the terms as
 * accepted in the stored profile. Telling the server is left to the caller's `closeDisplay`.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import type { HtmlEntry } from "@/auth/terms/api";
import { TncContentModel } from "@/auth/terms/TncContentModel";
import { AppText } from "@/components/AppText";
import { ThemedButton } from "@/components/buttons/ThemedButton";
import { Touchable } from "@/components/buttons/Touchable";
import { Icon } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { storeNewerProfile } from "@/core/user/storeNewerProfile";
import { PromptBox, type PromptProps } from "./PromptBox";

const { COLOR_ORANGE_RED, COLOR_PINKISH_GREY, COLOR_ZARNEL_APRICOT } = Palette.color;

/** The legal wording is the same in every language. */
export function TnCBoxModal({
  modalVisible,
  tncItemList,
  closeDisplay,
}: PromptProps & { tncItemList: HtmlEntry[] }) {
  const [agrees, setAgrees] = useState(false);
  // Closing the viewer changes only `isShowing`, so `entry` keeps the last document until another
  // link is pressed.
  const [viewer, setViewer] = useState<{ isShowing: boolean; entry?: HtmlEntry }>({ isShowing: false });

  // `position` is an index into `tncItemList`: 0 for the data protection notice, 1 for the
  // licence. `termsOf` keeps the order of the server's list, so a change of order there would swap
  // the two links. With an empty list the viewer opens with an undefined `entry`.
  const link = (text: string, position: number) => (
    <AppText
      role="link"
      color={COLOR_ORANGE_RED}
      style={styles.link}
      onPress={() => setViewer({ isShowing: true, entry: tncItemList[position] })}
    >
      {text}
    </AppText>
  );

  function accept() {
    // The check for due boxes looks for exactly "Y", so "N" keeps the stored profile from calling
    // for this box again.
    void storeNewerProfile({ tncFlag: "N" });
    closeDisplay();
  }

  return (
    <>
      <PromptBox visible={modalVisible} title={translate("%h Terms & Conditions")}>
        <AppText style={styles.sentence}>
          Please agree to our new {link("Personal Data Protection Act", 0)} and{" "}
          {link("End User License Agreement", 1)} to proceed.
        </AppText>
        <Touchable
          role="checkbox"
          aria-checked={agrees}
          onPress={() => setAgrees(!agrees)}
          style={styles.agree}
        >
          <Icon
            name={agrees ? "checkmark-circle" : "checkmark-circle-outline"}
            size={30}
            color={agrees ? COLOR_ZARNEL_APRICOT : COLOR_PINKISH_GREY}
          />
          <AppText size={13} style={styles.agreeText}>
            I agree to the new Terms & Conditions.
          </AppText>
        </Touchable>
        <ThemedButton
          title={translate("Continue")}
          disabled={!agrees}
          onPress={accept}
          style={{ viewStyle: styles.button }}
        />
      </PromptBox>
      <TncContentModel
        modalVisible={modalVisible && viewer.isShowing}
        tncItem={viewer.entry}
        closeTncContentModal={() => setViewer({ ...viewer, isShowing: false })}
      />
    </>
  );
}

const styles = StyleSheet.create({
  sentence: { marginVertical: normalizePixel(16), lineHeight: normalizePixel(21) },
  link: { textDecorationLine: "underline" },
  agree: { flexDirection: "row", alignItems: "center", gap: normalizePixel(8) },
  agreeText: { flex: 1 },
  button: { marginTop: normalizePixel(20) },
});
