/*
 * Builds the styles that several components share, once, when the module loads. The sizes passed
 * through `normalizePixel` are therefore fixed from then on. Some entries are whole looks, such as
 * `button`; others, such as `buttonDisabled` and `hideComponent`, set just a few properties and
 * are meant to come later in a style array, where they override the entries before them.
 */
import { StyleSheet } from "react-native";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

/**
 * The const assertion keeps these values as literal types. Widened to plain strings, they would no
 * longer fit the style types once spread into the entries below.
 */
const centred = { alignItems: "center", justifyContent: "center" } as const;

/**
 * The radius of `button` is half its height, 24 of 48, which rounds its ends fully;
 * `headerButtonContainer` becomes a circle the same way, with 18 of 36. Change such pairs
 * together.
 */
export const CommonStyles = StyleSheet.create({
  // A browser would not narrow a text below its longest word.
  defaultFlex: { flex: 1, minWidth: 0 },
  button: {
    ...centred,
    alignSelf: "stretch",
    height: normalizePixel(48),
    borderRadius: normalizePixel(24),
    borderWidth: 1,
    paddingVertical: normalizePixel(8),
    paddingHorizontal: normalizePixel(5),
    backgroundColor: Palette.color.COLOR_ZARNEL_APRICOT,
    borderColor: Palette.color.COLOR_ZARNEL_APRICOT,
  },
  buttonDisabled: {
    backgroundColor: Palette.color.COLOR_BORDER_LIGHT_GREY,
    borderColor: Palette.color.COLOR_BORDER_LIGHT_GREY,
  },
  text: { color: Palette.color.COLOR_ZARNEL_DARK_GREY, fontSize: normalizePixel(14), textAlign: "center" },
  ZRLoaderContainer: { flex: 1, justifyContent: "center", backgroundColor: "rgba(52, 52, 52, 0.8)" },
  ZRLoaderHorizontal: { flexDirection: "row", justifyContent: "space-around", padding: normalizePixel(10) },
  hideComponent: { display: "none", width: 0, height: 0 },
  topBarButton: {
    ...centred,
    width: normalizePixel(60),
    height: "100%",
    paddingHorizontal: normalizePixel(10),
  },
  lineSeparator: { height: 1, backgroundColor: Palette.color.COLOR_BORDER_LIGHT_GREY },
  topBarRowButton: {
    ...centred,
    flexDirection: "row",
    width: normalizePixel(60),
    paddingStart: normalizePixel(10),
    paddingEnd: normalizePixel(20),
  },
  headerRightArea: { flexDirection: "row", alignItems: "center" },
  /** Around a button that stands alone at the header's end. */
  headerEnd: { marginEnd: normalizePixel(10) },
  headerButton: {
    backgroundColor: Palette.color.COLOR_WHITE_THREE,
    borderRadius: 50,
    marginHorizontal: normalizePixel(5),
  },
  headerButtonContainer: {
    ...centred,
    width: normalizePixel(36),
    height: normalizePixel(36),
    borderRadius: normalizePixel(18),
    overflow: "hidden",
  },
  headerChatButtonIcon: { ...centred, width: normalizePixel(18), height: normalizePixel(18) },
  loaderContainer: { ...centred, position: "absolute", top: 0, right: 0, bottom: 0, left: 0 },
  bigSectionSeparator: { height: normalizePixel(10), backgroundColor: Palette.color.COLOR_PALE_GREY },
  topRightButton: { position: "absolute", top: normalizePixel(10), right: normalizePixel(10) },
});
