import { useLayoutEffect, useRef, useState } from "react";
import { type GestureResponderEvent, PanResponder } from "react-native";

export interface Point {
  x: number;
  y: number;
}

interface DragHandlers {
  /** Gets where the touch began, inside the view. */
  onStart?(at: Point): void;
  /** Gets the way since the last call, and the factor by which two fingers have spread. */
  onMove(step: Point, pinch: number): void;
  onEnd?(): void;
  /** Whether a view around this one may take the touch over. Never, by default. */
  letsGo?(): boolean;
}

function fingerSpread({ nativeEvent: { touches } }: GestureResponderEvent): number {
  const [first, second] = touches;
  return first && second ? Math.hypot(first.pageX - second.pageX, first.pageY - second.pageY) : 0;
}

/** Props for a view that is dragged with a finger or the mouse. */
export function useDrag(handlers: DragHandlers) {
  const latest = useRef(handlers);
  useLayoutEffect(() => {
    latest.current = handlers;
  });

  const [responder] = useState(() => {
    let last = { dx: 0, dy: 0, spread: 0 };
    const end = () => latest.current.onEnd?.();
    return PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onPanResponderTerminationRequest: () => latest.current.letsGo?.() ?? false,
      onPanResponderGrant({ nativeEvent }) {
        last = { dx: 0, dy: 0, spread: 0 };
        latest.current.onStart?.({ x: nativeEvent.locationX, y: nativeEvent.locationY });
      },
      onPanResponderMove(event, { dx, dy }) {
        const spread = fingerSpread(event);
        const step = { x: dx - last.dx, y: dy - last.dy };
        const pinch = spread && last.spread ? spread / last.spread : 1;
        last = { dx, dy, spread };
        latest.current.onMove(step, pinch);
      },
      onPanResponderRelease: end,
      onPanResponderTerminate: end,
    });
  });
  return responder.panHandlers;
}
