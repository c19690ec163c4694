/*
 * Chooses the tool for a session: the cropper when crop options are present, the photo editor
 * otherwise. Both end the session through the same `finish`, and the components below get their
 * translations from the function given here, through the context.
 */
import { StyleSheet } from "react-native";
import { SafeAreaView } from "react-native-safe-area-context";
import type { EditorSession } from "@/platform/imageEditor";
import { Cropper } from "./Cropper";
import { PhotoEditor } from "./PhotoEditor";
import { TranslateContext } from "./texts";

interface Props {
  session: EditorSession;
  translate(text: string): string;
}

/** Fills the window with what `imageEditor` was asked for. */
export function ImageEditor({ session: { image, crop, finish }, translate }: Props) {
  return (
    <SafeAreaView style={styles.screen}>
      <TranslateContext value={translate}>
        {crop ? (
          <Cropper image={image} options={crop} onFinish={finish} />
        ) : (
          <PhotoEditor image={image} onFinish={finish} />
        )}
      </TranslateContext>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: "#111114" } });
