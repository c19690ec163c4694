/*
 * Shows the open request that belongs to this screen as a sheet with a title, a scrolling list of
 * options and a Cancel button. Each way out runs through `choose`, which ends the request in
 * `openActionSheets` before it runs the chosen action. Closing the sheet counts as Cancel and runs
 * the request's own `cancel`, if it has one.
 */
import { ScrollView, StyleSheet } from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { BottomSheet } from "@/components/dialogs/BottomSheet";
import { openActionSheets } from "@/core/actionSheet";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { letGo, useOwnRequest } from "./useOwnRequest";

/** Draws what `showActionSheet` asks for on the surrounding screen. */
export function ActionSheet() {
  // The arrow puts off reading `cancel`, which is declared further down and could not be passed
  // directly yet.
  const request = useOwnRequest(openActionSheets, () => cancel(), letGo);

  // The action runs only if `end` confirms it for this request, so a further tap on a request that
  // has ended does nothing.
  const choose = (action?: () => void) => {
    if (request && openActionSheets.end(request)) action?.();
  };
  const cancel = () => choose(request?.cancel);

  return (
    <BottomSheet visible={request !== undefined} onClose={cancel}>
      {request?.title ? (
        <AppText role="heading" size={13} centered color={Palette.color.COLOR_WARM_GREY} style={styles.title}>
          {request.title}
        </AppText>
      ) : null}
      <ScrollView style={styles.options}>
        {request?.options.map(({ text, destructive, onPress }) => (
          <Touchable key={text} onPress={() => choose(onPress)} style={styles.row}>
            <AppText
              font="semiBold"
              size={16}
              centered
              color={destructive ? Palette.color.COLOR_BUSINESS_CARD_DELETE : undefined}
            >
              {text}
            </AppText>
          </Touchable>
        ))}
      </ScrollView>
      <Touchable onPress={cancel} style={[styles.row, styles.cancel]}>
        <AppText font="bold" size={16} centered>
          {translate("Cancel")}
        </AppText>
      </Touchable>
    </BottomSheet>
  );
}

/**
 * The radius of 25 is half the row's least height of 50, which gives Cancel round ends.
 */
const styles = StyleSheet.create({
  title: { paddingHorizontal: normalizePixel(20), paddingBottom: normalizePixel(8) },
  options: { flexGrow: 0 },
  row: { minHeight: normalizePixel(50), justifyContent: "center", paddingHorizontal: normalizePixel(20) },
  cancel: {
    margin: normalizePixel(16),
    marginTop: normalizePixel(8),
    borderRadius: normalizePixel(25),
    backgroundColor: Palette.color.COLOR_WHITE_THREE,
  },
});
