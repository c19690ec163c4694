/*
 * Lets a picture be cut by moving it under a fixed window. The state is one rectangle in pixels of
 * the picture; buttons, drags and pinches change it through `adjustArea`, and the stage derives
 * the picture's place on the screen from it. Done rounds the rectangle to whole pixels, has it
 * cropped to the wanted size and hands over the result; Cancel hands over null.
 */
import { useState } from "react";
import { Image, StyleSheet, View } from "react-native";
import { files } from "@/platform/files";
import { useDrag } from "@/platform/gestures/useDrag";
import type { CropOptions } from "@/platform/imageEditor";
import { images } from "@/platform/images";
import type { Rectangle, Size, StoredImage } from "@/platform/images/types";
import { adjustArea, initialArea, largestInside, toPixels } from "./cropArea";
import { EditorFrame } from "./EditorFrame";
import { ToolButton } from "./ToolButton";

const MARGIN = 24;
const ZOOM_STEP = 1.25;
/** Wide enough to shade the whole stage around the window. */
const SHADE = 600;

interface Props {
  image: StoredImage;
  options: CropOptions;
  onFinish(result: StoredImage | null): void;
}

/** The member moves and zooms the picture under a window of the wanted shape. */
export function Cropper({ image, options, onFinish }: Props) {
  const [area, setArea] = useState(() => initialArea(image, options));
  // Zooming in makes the area smaller: a factor of 1.25 turns a width of 400 into 320.
  const zoomBy = (factor: number) => setArea((from) => adjustArea(from, image, { x: 0, y: 0 }, factor));
  const output = { width: options.width, height: options.height };

  return (
    <EditorFrame
      title={options.title}
      onCancel={() => onFinish(null)}
      onDone={async () => onFinish(await images.crop(image.path, toPixels(area, image), output))}
      tools={
        <>
          <ToolButton icon="remove-circle-outline" label="Zoom out" onPress={() => zoomBy(1 / ZOOM_STEP)} />
          <ToolButton icon="add-circle-outline" label="Zoom in" onPress={() => zoomBy(ZOOM_STEP)} />
        </>
      }
    >
      {(stage) => (
        <CropStage stage={stage} image={image} area={area} circle={options.circle} onAdjust={setArea} />
      )}
    </EditorFrame>
  );
}

interface StageProps {
  stage: Size;
  image: StoredImage;
  area: Rectangle;
  circle: boolean;
  onAdjust(change: (area: Rectangle) => Rectangle): void;
}

function CropStage({ stage, image, area, circle, onAdjust }: StageProps) {
  const opening = largestInside(area, { width: stage.width - 2 * MARGIN, height: stage.height - 2 * MARGIN });
  // Points on the screen per pixel of the picture. On a stage of 348 by 648, an area of 400 by 400
  // gets an opening of 300 by 300, so the scale is 0.75.
  const scale = opening.width / area.width;
  // The area moves against the finger, so that the picture follows it: at a scale of 0.75, a drag
  // of 30 to the right shifts the area 40 pixels to the left.
  const drag = useDrag({
    onMove: ({ x, y }, pinch) =>
      onAdjust((from) => adjustArea(from, image, { x: -x / scale, y: -y / scale }, pinch)),
  });
  const placed = {
    left: -area.x * scale,
    top: -area.y * scale,
    width: image.width * scale,
    height: image.height * scale,
  };

  return (
    <View testID="crop-stage" style={styles.stage} {...drag}>
      <View style={[styles.opening, opening]}>
        <Image source={{ uri: files.displayUri(image.path) }} style={[styles.picture, placed]} />
        <View style={[styles.shade, circle && { borderRadius: SHADE + opening.width }]} />
        <View style={[styles.outline, circle && { borderRadius: opening.width }]} />
      </View>
    </View>
  );
}

/**
 * The shade is all border: the negative margin pushes it out as far as the border is thick, which
 * leaves the opening itself clear.
 */
const styles = StyleSheet.create({
  stage: { ...StyleSheet.absoluteFill, alignItems: "center", justifyContent: "center" },
  opening: { pointerEvents: "none" },
  picture: { position: "absolute", backgroundColor: "#fff" },
  shade: { ...StyleSheet.absoluteFill, margin: -SHADE, borderWidth: SHADE, borderColor: "#000000a6" },
  outline: { ...StyleSheet.absoluteFill, borderWidth: 1.5, borderColor: "#fff" },
});
