import { useEffect } from "react";
import { StyleSheet, View } from "react-native";
import { Overlay } from "@/components/overlay/Overlay";
import { translate } from "@/core/i18n/translate";
import { WebView } from "@/platform/WebView";
import { closeModal, ModalConstant } from "@/store/actions/modals";
import { useAppDispatch, useAppSelector } from "@/store/hooks";

const closeOverlay = closeModal(ModalConstant.TRANSPARENT_WEB_MODAL);

/** A web page that the chat server lays over the app, in a frame of its choosing. */
export function TransparentWebModal() {
  const dispatch = useAppDispatch();
  const { isShowing, url, style, dimissInterval } = useAppSelector(
    (state) => state.transWebViewModalReducer.twv,
  );

  useEffect(() => {
    if (!isShowing || !dimissInterval) return;
    const timer = setTimeout(() => dispatch(closeOverlay), dimissInterval);
    return () => clearTimeout(timer);
  }, [dispatch, isShowing, dimissInterval]);

  return (
    <Overlay
      visible={isShowing}
      animation="rise"
      backdropOpacity={0}
      onRequestClose={() => dispatch(closeOverlay)}
    >
      <View style={[styles.frame, style]}>
        {url ? (
          <WebView source={{ uri: url }} transparent accessibilityLabel={translate("Web page")} />
        ) : null}
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({ frame: { position: "absolute", overflow: "hidden" } });
