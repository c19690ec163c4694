import { useRef, useState } from "react";
import type { View } from "react-native";
import type { Point } from "@/platform/gestures/useDrag";
import type { StoredImage } from "@/platform/images/types";
import { useLiveState } from "@/platform/support/useLiveState";
import { viewCapture } from "@/platform/viewCapture";
import { COLORS, type Mark } from "./marks";

const DRAWING_MS = 50;

export function usePhotoEditor(original: StoredImage) {
  const canvas = useRef<View>(null);
  const lastId = useRef(0);
  const [image, setImage] = useState(original);
  const [marks, changeMarks, latestMarks] = useLiveState<Mark[]>([]);
  const [color, setColor] = useState<string>(COLORS[2].value);

  const add = (mark: Mark) => changeMarks((earlier) => [...earlier, mark]);

  return {
    canvas,
    image,
    marks,
    color,
    setColor,
    addText(kind: "text" | "sticker", text: string) {
      if (text.trim()) add({ id: ++lastId.current, kind, color, text: text.trim() });
    },
    // Two points, so that a mere touch leaves a dot.
    startStroke: (at: Point) => add({ id: ++lastId.current, kind: "stroke", color, points: [at, at] }),
    extendStroke: (step: Point) =>
      changeMarks((all) => {
        const stroke = all.at(-1);
        const tip = stroke?.kind === "stroke" && stroke.points.at(-1);
        if (!tip) return all;
        const points = [...stroke.points, { x: tip.x + step.x, y: tip.y + step.y }];
        return [...all.slice(0, -1), { ...stroke, points }];
      }),
    undo: () => changeMarks((all) => all.slice(0, -1)),
    /** The picture with its marks. One without any keeps its full size and quality. */
    async flatten() {
      if (latestMarks().length === 0) return image;
      // A text that was placed by this very press has yet to be drawn.
      await new Promise<void>((resolve) => setTimeout(resolve, DRAWING_MS));
      return viewCapture.capture(canvas);
    },
    startOverWith(next: StoredImage) {
      setImage(next);
      changeMarks(() => []);
    },
  };
}
