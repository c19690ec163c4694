/*
 * Renders a sentence with one link per agreement and keeps two pieces of state: the entry last
 * pressed and whether the modal is open. A press sets both, while closing resets only the flag, so
 * the modal still has its entry after it is dismissed. The list comes from the wrapper, which
 * renders the line once the documents have loaded.
 */
import { Fragment, useState } from "react";
import { StyleSheet } from "react-native";
import { AppText } from "@/components/AppText";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import type { HtmlEntry } from "./api";
import { HOCtnc } from "./HOCtnc";
import { TncContentModel } from "./TncContentModel";

function AgreementLine({ htmlList }: { htmlList: HtmlEntry[] }) {
  const [tncItem, setTncItem] = useState<HtmlEntry>();
  const [modalVisible, setModalVisible] = useState(false);
  // Stands after the hooks, because React needs the same hooks in the same order on each render.
  if (htmlList.length === 0) return null;

  // Two entries read "A and B", three read "A, B, C"; the last is followed by a plain space.
  const separator = htmlList.length > 2 ? ", " : " and ";
  const open = (entry: HtmlEntry) => {
    setTncItem(entry);
    setModalVisible(true);
  };
  return (
    <>
      <AppText size={12} centered color={Palette.color.COLOR_WARM_GREY} style={styles.line}>
        By continuing, you're agreeing to our{" "}
        {htmlList.map((entry, index) => (
          <Fragment key={`${entry.id} ${entry.name}`}>
            <AppText role="link" font="semiBold" size={12} onPress={() => open(entry)} style={styles.link}>
              {entry.name}
            </AppText>
            {index === htmlList.length - 1 ? " " : separator}
          </Fragment>
        ))}
        Thanks!
      </AppText>
      <TncContentModel
        modalVisible={modalVisible}
        tncItem={tncItem}
        closeTncContentModal={() => setModalVisible(false)}
      />
    </>
  );
}

/** The line under a form that links the documents which the user accepts by sending it. */
export const TNCView = HOCtnc<object>(AgreementLine);

const styles = StyleSheet.create({
  line: { marginVertical: normalizePixel(16), lineHeight: normalizePixel(18) },
  link: { textDecorationLine: "underline" },
});
