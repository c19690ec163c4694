import { useRef, useState } from "react";

export type Area = "main" | "additional";

/** The box that the tool bar adds to: the one whose input has the focus, or whose picture was tapped. */
export function useActiveArea() {
  const [area, setArea] = useState<Area>();
  const focusedInput = useRef<string>(undefined);

  function activate(next: Area | undefined, input?: string) {
    focusedInput.current = input;
    setArea(next);
  }

  return {
    area,
    activate,
    toggle: (tapped: Area) => activate(area === tapped ? undefined : tapped),

    inputProps: (owner: Area, input: string) => ({
      onFocus: () => activate(owner, input),
      // The next input may gain the focus before this one loses it.
      onBlur() {
        if (focusedInput.current === input) activate(undefined);
      },
    }),
  };
}
