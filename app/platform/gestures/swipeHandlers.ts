import { PanResponder } from "react-native";

interface Way {
  dx: number;
  dy: number;
}

interface SwipeOptions {
  /** Whether a touch that has come this far is a swipe, and no tap or scroll. */
  isSwipe(way: Way): boolean;
  onMove(way: Way): void;
  onEnd(way: Way, velocity: { vx: number }): void;
}

/**
 * Props for a view that takes a touch over once it moves. All ways count from where the touch began: a busy
 * phone may report a quick flick as a single move, which is over by the time the view gets hold of it.
 */
export function swipeHandlers({ isSwipe, onMove, onEnd }: SwipeOptions) {
  let asked: Way = { dx: 0, dy: 0 };
  let before = asked;
  const whole = ({ dx, dy }: Way) => ({ dx: before.dx + dx, dy: before.dy + dy });
  const end = (_: unknown, state: Way & { vx: number }) => onEnd(whole(state), state);
  return PanResponder.create({
    onMoveShouldSetPanResponderCapture(_, { dx, dy }) {
      asked = { dx, dy };
      return isSwipe(asked);
    },
    onPanResponderGrant() {
      before = asked;
      onMove(before);
    },
    onPanResponderTerminationRequest: () => false,
    onPanResponderMove: (_, state) => onMove(whole(state)),
    onPanResponderRelease: end,
    onPanResponderTerminate: end,
  }).panHandlers;
}
