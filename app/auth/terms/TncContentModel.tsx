/*
 * Loads the chosen document and shows it in a web view under a header with its name. The entry
 * drives the load and `modalVisible` only the overlay, so the two can change apart from each
 * other. A spinner stands in while the document is loading, and without an entry the screen has a
 * header alone. Scripts are switched on only for a source with a `uri`, not for html text.
 */
import { useCallback } from "react";
import { ActivityIndicator } from "react-native";
import { CommonStyles } from "@/components/CommonStyles";
import { RecordGate } from "@/components/frames/RecordGate";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { never, useRecord } from "@/components/hooks/useRecord";
import { Overlay } from "@/components/overlay/Overlay";
import { translate } from "@/core/i18n/translate";
import { Palette } from "@/core/look/Palette";
import { WebView } from "@/platform/WebView";
import { type HtmlEntry, loadDocument } from "./api";

interface TncContentModelProps {
  modalVisible: boolean;
  /** Loaded when it changes, whether or not the modal shows. */
  tncItem?: HtmlEntry;
  closeTncContentModal(): void;
}

/** Shows one legal document over the whole screen. */
export function TncContentModel({ modalVisible, tncItem, closeTncContentModal }: TncContentModelProps) {
  // Depends on the entry object, not its id, so each new object makes a new loader. Without an
  // entry it resolves to undefined and sends no request.
  const load = useCallback(async () => tncItem && loadDocument(tncItem), [tncItem]);
  const state = useRecord(load, { changedAt: never });
  const title = translate(tncItem?.name ?? "Terms & Conditions");
  return (
    <Overlay visible={modalVisible} onRequestClose={closeTncContentModal}>
      <ScreenContainer edgeToEdge headerTitle={title} goBack={closeTncContentModal}>
        {tncItem && (
          <RecordGate
            state={state}
            skeleton={
              <ActivityIndicator color={Palette.color.COLOR_WARM_GREY} style={CommonStyles.defaultFlex} />
            }
          >
            {(source) => (
              <WebView
                source={source}
                scripts={"uri" in source}
                accessibilityLabel={title}
                style={CommonStyles.defaultFlex}
              />
            )}
          </RecordGate>
        )}
      </ScreenContainer>
    </Overlay>
  );
}
