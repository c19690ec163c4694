import type { ComponentType } from "react";
import { useThemeColor } from "@/components/hooks/useThemeColor";

/** Hands a view the theme colour as a prop. A view that can call hooks may use `useThemeColor` instead. */
function withThemeColor<Props extends object>(Wrapped: ComponentType<Props & { themeColor: string }>) {
  return function Themed(props: Props) {
    return <Wrapped {...props} themeColor={useThemeColor()} />;
  };
}

// Under a name with a capital the linter would take the function itself for a component.
export { withThemeColor as HOCtheme };
