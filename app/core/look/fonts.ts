/*
 * Loads the text fonts and the icon font together, and tells the app when it can start drawing
 * text.
 */
import Ionicons from "@expo/vector-icons/Ionicons";
import { Lato_900Black } from "@expo-google-fonts/lato/900Black";
import { Mulish_400Regular } from "@expo-google-fonts/mulish/400Regular";
import { Mulish_400Regular_Italic } from "@expo-google-fonts/mulish/400Regular_Italic";
import { Mulish_600SemiBold } from "@expo-google-fonts/mulish/600SemiBold";
import { Mulish_700Bold } from "@expo-google-fonts/mulish/700Bold";
import { Mulish_700Bold_Italic } from "@expo-google-fonts/mulish/700Bold_Italic";
import { Pacifico_400Regular } from "@expo-google-fonts/pacifico/400Regular";
import { useFonts } from "expo-font";
import { Palette } from "./Palette";

/**
 * Each key is the family name that styles refer to, so it has to come from `Palette`. The icon
 * font brings its own name along through the spread.
 */
const fontFiles = {
  [Palette.fonts.FONT_MULI]: Mulish_400Regular,
  [Palette.fonts.FONT_MULI_SEMI_BOLD]: Mulish_600SemiBold,
  [Palette.fonts.FONT_MULI_BOLD]: Mulish_700Bold,
  [Palette.fonts.FONT_MULI_ITALIC]: Mulish_400Regular_Italic,
  [Palette.fonts.FONT_MULI_BOLD_ITALIC]: Mulish_700Bold_Italic,
  [Palette.fonts.FONT_LATO_BLACK]: Lato_900Black,
  [Palette.fonts.FONT_PACIFICO]: Pacifico_400Regular,
  ...Ionicons.font,
};

/** True once text can be drawn. A font that fails to load falls back to the system's. */
export function useAppFonts(): boolean {
  const [loaded, error] = useFonts(fontFiles);
  // An error counts as ready too, since waiting for `loaded` alone would then never end.
  return loaded || error !== null;
}
