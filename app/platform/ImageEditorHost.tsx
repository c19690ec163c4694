/*
 * Shows the image editor in a modal while `editorSession` holds a request, and nothing otherwise.
 * The request brings its own `finish`, which the cropper, the photo editor and the system's
 * request to close all lead to, the last of them with null.
 */
import { useSyncExternalStore } from "react";
import { Modal, StyleSheet } from "react-native";
import { SafeAreaProvider, SafeAreaView } from "react-native-safe-area-context";
import { Cropper } from "./editor/Cropper";
import { PhotoEditor } from "./editor/PhotoEditor";
import { TranslateContext } from "./editor/texts";
import { editorSession } from "./imageEditor";

/** Shows what `imageEditor` is asked for. A modal, so the screen below keeps its focus. Mount it once. */
export function ImageEditorHost({ translate }: { translate(text: string): string }) {
  // React compares the snapshots by identity, so `get` must return the same object until the
  // session changes.
  const session = useSyncExternalStore(editorSession.subscribe, editorSession.get);
  if (!session) return null;

  // `crop` chooses the tool. The image's path serves as the key below, so another image starts
  // with fresh editor state.
  const { image, crop, finish } = session;
  return (
    <Modal animationType="fade" onRequestClose={() => finish(null)}>
      <SafeAreaProvider>
        <SafeAreaView key={image.path} style={styles.screen}>
          <TranslateContext value={translate}>
            {crop ? (
              <Cropper image={image} options={crop} onFinish={finish} />
            ) : (
              <PhotoEditor image={image} onFinish={finish} />
            )}
          </TranslateContext>
        </SafeAreaView>
      </SafeAreaProvider>
    </Modal>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: "#111114" } });
