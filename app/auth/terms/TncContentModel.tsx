import { useEffect, useState } from "react";
import { ActivityIndicator } from "react-native";
import { CommonStyles } from "@/components/CommonStyles";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { Overlay } from "@/components/overlay/Overlay";
import { translate } from "@/core/i18n/translate";
import { Palette } from "@/core/look/Palette";
import { WebView } from "@/platform/WebView";
import type { WebSource } from "@/platform/WebView/types";
import { type HtmlEntry, loadDocument } from "./api";

interface TncContentModelProps {
  modalVisible: boolean;
  /** Loaded when it changes, whether or not the modal shows. */
  tncItem?: HtmlEntry;
  closeTncContentModal(): void;
}

/** Shows one legal document over the whole screen. */
export function TncContentModel({ modalVisible, tncItem, closeTncContentModal }: TncContentModelProps) {
  const [loaded, setLoaded] = useState<{ entry: HtmlEntry; source?: WebSource }>();
  useEffect(() => {
    if (!tncItem) return;
    let isWanted = true;
    void loadDocument(tncItem).then((source) => isWanted && setLoaded({ entry: tncItem, source }));
    return () => {
      isWanted = false;
    };
  }, [tncItem]);

  // One document never stands under another's title.
  const shown = loaded?.entry === tncItem ? loaded : undefined;
  const title = translate(tncItem?.name ?? "Terms & Conditions");
  return (
    <Overlay visible={modalVisible} onRequestClose={closeTncContentModal}>
      <ScreenContainer edgeToEdge headerTitle={title} goBack={closeTncContentModal}>
        {shown?.source && (
          <WebView
            source={shown.source}
            scripts={"uri" in shown.source}
            accessibilityLabel={title}
            style={CommonStyles.defaultFlex}
          />
        )}
        {tncItem && !shown && (
          <ActivityIndicator color={Palette.color.COLOR_WARM_GREY} style={CommonStyles.defaultFlex} />
        )}
      </ScreenContainer>
    </Overlay>
  );
}
