/*
 * Shows the pictures held in tutorialModalReducer, one to a page, in an overlay that rises into
 * place. The outer component reads the store and the inner one holds the page number. The back
 * key, the close button and a pull past the last picture all dispatch the same closeModal, and the
 * overlay leaves once isShowing turns false.
 */
import { useState } from "react";
import { Image, type ImageSourcePropType, StyleSheet, useWindowDimensions, View } from "react-native";
import { IconButton } from "@/components/buttons/IconButton";
import { ProgressRow } from "@/components/ProgressRow";
import { Pager } from "@/components/pager/Pager";
import { translate } from "@/core/i18n/translate";
import { Palette } from "@/core/look/Palette";
import { closeModal, ModalConstant } from "@/store/actions/modals";
import { useAppDispatch, useAppSelector } from "@/store/hooks";
import { Overlay } from "./Overlay";

/** Full-screen pictures that the member swipes through. Opened through the modal queue. */
export function TutorialModal() {
  const dispatch = useAppDispatch();
  // The default keeps items.length and items.keys() below working while the store holds no list.
  const { isShowing, tutorialItems = [] } = useAppSelector((state) => state.tutorialModalReducer.data);
  const close = () => dispatch(closeModal(ModalConstant.TUTORIAL_MODAL));
  return (
    <Overlay visible={isShowing} animation="rise" onRequestClose={close}>
      <TutorialPages items={tutorialItems} closeDisplay={close} />
    </Overlay>
  );
}

/** Mounted anew for each showing, which therefore starts at the first page. */
function TutorialPages({ items, closeDisplay }: { items: ImageSourcePropType[]; closeDisplay(): void }) {
  const { width } = useWindowDimensions();
  // Pager keeps no page number, so what it reports must come back to it through this state.
  const [page, setPage] = useState(0);
  // Three pictures give [0, 1, 2], one bullet for each.
  const pages = [...items.keys()];
  return (
    <View role="dialog" aria-label={translate("Tutorial")} style={styles.fill}>
      <Pager
        count={items.length}
        page={page}
        width={width}
        onPageChange={setPage}
        onPullPastEnd={closeDisplay}
        style={styles.fill}
        renderPage={(index) => <Image source={items[index]} resizeMode="stretch" style={styles.picture} />}
      />
      <ProgressRow
        label={translate("Step")}
        position={page}
        length={items.length}
        style={[styles.row, styles.bullets]}
      >
        {pages.map((index) => (
          <View key={index} style={[styles.bullet, index === page && styles.currentBullet]} />
        ))}
      </ProgressRow>
      <View style={styles.row}>
        <IconButton
          icon="close-circle-outline"
          label={translate("Close")}
          size={23}
          color={Palette.color.COLOR_WHITE}
          onPress={closeDisplay}
        />
      </View>
    </View>
  );
}

/**
 * In the style array bullets follows row, so its bottom of 100 replaces 50 and the dots stand
 * above the close button. Their pointerEvents "none" lets a swipe that starts on them reach the
 * pager.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  picture: { flex: 1, width: "100%", height: "100%" },
  row: { position: "absolute", bottom: 50, alignSelf: "center", flexDirection: "row" },
  bullets: { bottom: 100, gap: 10, pointerEvents: "none" },
  bullet: {
    width: 10,
    height: 10,
    borderRadius: 5,
    opacity: 0.1,
    backgroundColor: Palette.color.COLOR_WHITE,
  },
  currentBullet: { opacity: 0.5 },
});
