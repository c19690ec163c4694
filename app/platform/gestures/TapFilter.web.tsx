import { useEffect, useEffectEvent, useRef } from "react";
import { View } from "react-native";
import type { TapFilterProps } from "./TapFilter.types";

/** A browser's controls act on clicks and not, as on a phone, on the touches before them. */
export function TapFilter({ accepts, ...props }: TapFilterProps) {
  const view = useRef<View>(null);

  const judge = useEffectEvent((click: MouseEvent) => {
    if (accepts({ pageX: click.pageX, pageY: click.pageY, madeAt: click.timeStamp })) return;
    click.stopPropagation();
    click.preventDefault();
  });

  useEffect(() => {
    const element: unknown = view.current;
    if (!(element instanceof HTMLElement)) return;
    const listen = (click: MouseEvent) => judge(click);
    element.addEventListener("click", listen, { capture: true });
    return () => element.removeEventListener("click", listen, { capture: true });
  }, []);

  return <View ref={view} {...props} />;
}
