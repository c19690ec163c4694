export interface Frame {
  x: number;
  y: number;
  width: number;
  height: number;
  pageX: number;
  pageY: number;
}

/** The native props that the driver reads by name. Styles are among them, flattened. */
export interface ViewProps {
  [name: string]: unknown;
  accessibilityLabel?: string;
  accessibilityRole?: string;
  role?: string;
  text?: string;
  placeholder?: string;
  fontFamily?: string;
  fontSize?: number;
  lineHeight?: number;
  numberOfLines?: number;
  flex?: number;
  flexGrow?: number;
  flexDirection?: string;
  transform?: object[];
}

/** A native view as React Native declares it. */
export interface NativeView {
  tag: number;
  type: string;
  props: ViewProps;
  children: NativeView[];
}

/** A native view on the screen. */
export interface View extends NativeView {
  children: View[];
  parent?: View;
  /** A text's own pieces have none. */
  frame?: Frame;
}

export const textOf = ({ type, props, children }: NativeView): string =>
  type === "RCTRawText" ? (props.text ?? "") : children.map(textOf).join("");

export const roleOf = ({ props }: NativeView) => props.role ?? props.accessibilityRole;

/** What a screen reader calls it. Icons are letters of a font's private range. */
export const labelOf = (view: NativeView): string =>
  view.props.accessibilityLabel ??
  textOf(view)
    .replace(/\p{Co}/gu, "")
    .trim();

/** The view itself, its parent and so on up to the root. */
export function ancestry(view: View): View[] {
  const line: View[] = [];
  for (let next: View | undefined = view; next; next = next.parent) line.push(next);
  return line;
}

/** From fingers and screen readers, as what lies below a dialog is. */
const isHidden = ({ props }: NativeView) =>
  Boolean(props.accessibilityElementsHidden) || props.importantForAccessibility === "no-hide-descendants";
export const isReachable = (view: View) => !ancestry(view).some(isHidden);

export const isField = ({ type }: NativeView) => type.includes("TextInput");
