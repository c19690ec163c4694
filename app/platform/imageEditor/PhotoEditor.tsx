/*
 * Lets marks be put on a picture and ends with a single flat image. One tool at most is in use;
 * leaving it places any typed text, and both Done and Crop first do that and then flatten the
 * picture with its marks. A crop works on that flattened copy over the hidden editor: accepting it
 * starts the editor over with the result, and cancelling returns to marks that can still be moved.
 */
import { use, useState } from "react";
import { StyleSheet, TextInput, View } from "react-native";
import type { StoredImage } from "@/platform/images/types";
import { Cropper } from "./Cropper";
import { largestInside } from "./cropArea";
import { EditorFrame } from "./EditorFrame";
import { MarkedPicture } from "./MarkedPicture";
import { ToolButton } from "./ToolButton";
import { ColorRow, StickerRow } from "./ToolOptions";
import { TranslateContext } from "./texts";
import { usePhotoEditor } from "./usePhotoEditor";

const TOOLS = [
  { name: "Draw", icon: "brush" },
  { name: "Text", icon: "text" },
  { name: "Sticker", icon: "happy-outline" },
] as const;

interface Props {
  image: StoredImage;
  onFinish(result: StoredImage | null): void;
}

export function PhotoEditor({ image, onFinish }: Props) {
  const translate = use(TranslateContext);
  const editor = usePhotoEditor(image);
  const [tool, setTool] = useState<(typeof TOOLS)[number]["name"]>();
  const [cropping, setCropping] = useState<StoredImage>();
  const [text, setText] = useState("");

  /** What is typed counts, however the member leaves the field. */
  function choose(next: typeof tool) {
    // An empty field adds nothing, and one with only spaces is dropped by `addText`. Clearing the
    // text afterwards keeps the next change of tool from adding it again.
    if (text) editor.addText("text", text);
    setText("");
    setTool(next);
  }

  async function flatten() {
    // Comes first so that a text still in the field becomes a mark. The field lies outside the
    // captured view and would be missing from the result.
    choose(undefined);
    return editor.flatten();
  }

  function endCrop(cropped: StoredImage | null) {
    // The marks are already part of the cropped picture, so the editor drops them; kept, they
    // would be drawn twice.
    if (cropped) editor.startOverWith(cropped);
    setCropping(undefined);
  }

  // Without a tool this is undefined and the row stays empty. A new colour applies to marks made
  // later, as each mark stores its own.
  const colors = tool && <ColorRow chosen={editor.color} onChoose={editor.setColor} />;
  const stickers = <StickerRow onChoose={(sticker) => editor.addText("sticker", sticker)} />;
  // The crop takes the picture's own size as both shape and output: an area of 600 by 400 in a
  // picture of 1200 by 800 is asked for at 1200 by 800 again.
  return (
    <>
      {/* Hidden, not unmounted, so that the marks keep their places when the crop is cancelled. */}
      <View style={cropping ? styles.hidden : styles.fill}>
        <EditorFrame
          title={translate("Edit Photo")}
          onCancel={() => onFinish(null)}
          onDone={async () => onFinish(await flatten())}
          options={tool === "Sticker" ? stickers : colors}
          tools={
            <>
              <ToolButton icon="crop" label="Crop" onPress={() => flatten().then(setCropping, () => {})} />
              {TOOLS.map(({ name, icon }) => (
                <ToolButton
                  key={name}
                  icon={icon}
                  label={name}
                  selected={tool === name}
                  onPress={() => choose(tool === name ? undefined : name)}
                />
              ))}
              <ToolButton
                icon="arrow-undo"
                label="Undo"
                disabled={editor.marks.length === 0}
                onPress={editor.undo}
              />
            </>
          }
        >
          {(stage) => (
            <>
              <MarkedPicture
                ref={editor.canvas}
                path={editor.image.path}
                size={largestInside(editor.image, stage)}
                marks={editor.marks}
                isDrawing={tool === "Draw"}
                onStrokeStart={editor.startStroke}
                onStrokeMove={editor.extendStroke}
              />
              {tool === "Text" && (
                <TextInput
                  autoFocus
                  maxFontSizeMultiplier={1.3}
                  aria-label={translate("Text")}
                  returnKeyType="done"
                  style={[styles.input, { color: editor.color }]}
                  value={text}
                  onChangeText={setText}
                  onSubmitEditing={() => choose(undefined)}
                />
              )}
            </>
          )}
        </EditorFrame>
      </View>
      {cropping && (
        <Cropper
          image={cropping}
          options={{ ...cropping, title: translate("Crop"), circle: false }}
          onFinish={endCrop}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  hidden: { display: "none" },
  input: {
    position: "absolute",
    top: 16,
    width: "86%",
    padding: 12,
    borderRadius: 10,
    fontSize: 22,
    textAlign: "center",
    backgroundColor: "#808080d9",
  },
});
