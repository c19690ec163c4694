import { useEffect, useEffectEvent, useRef } from "react";
import { type CellRendererProps, type LayoutChangeEvent, View } from "react-native";

/**
 * A browser reports a view's layout when it is resized, but not when it moves, as rows do when a picture
 * above them takes its height. The list would build its window and its spacers from outdated places.
 */
export function ListCell({ onLayout, style, children }: CellRendererProps<unknown>) {
  const view = useRef<View>(null);

  const report = useEffectEvent((cell: HTMLElement) => {
    // A screen that another one covers has no layout.
    if (!cell.offsetParent) return;
    const layout = {
      x: cell.offsetLeft,
      y: cell.offsetTop,
      width: cell.offsetWidth,
      height: cell.offsetHeight,
    };
    onLayout?.({ nativeEvent: { layout } } as LayoutChangeEvent);
  });

  useEffect(() => {
    const cell: unknown = view.current;
    if (!(cell instanceof HTMLElement) || !cell.parentElement) return;
    const observer = new ResizeObserver(() => report(cell));
    observer.observe(cell);
    // Whatever moves a row also changes the length of the list's content.
    observer.observe(cell.parentElement);
    return () => observer.disconnect();
  }, []);

  return (
    <View ref={view} style={style}>
      {children}
    </View>
  );
}
