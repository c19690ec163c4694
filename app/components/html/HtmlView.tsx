import {
  type CSSPropertyNameList,
  type MixedStyleRecord,
  type RenderersProps,
  RenderHTML,
} from "@native-html/render";
import { memo, useMemo } from "react";
import { type StyleProp, View, type ViewStyle } from "react-native";
import { AppText } from "@/components/AppText";
import { MeasuredLayoutView } from "@/components/MeasuredLayoutView";
import { openURLLink } from "@/core/links/openLink";
import { normalizePixel, ScreenMetrics } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { withoutGaps } from "@/core/text/withoutGaps";
import { drawableMarkup } from "./drawableMarkup";
import { TextPicture } from "./TextPicture";

const { fonts, color: colors } = Palette;
const systemFonts = Object.values(fonts);

// Weight and slant are families of their own: Android ignores them on loaded fonts.
const bold = { fontFamily: fonts.FONT_MULI_BOLD, fontWeight: "normal" } as const;
const italic = { fontFamily: fonts.FONT_MULI_ITALIC, fontStyle: "normal" } as const;
const heading = { ...bold, marginTop: normalizePixel(8), marginBottom: normalizePixel(4) };
const narrowestCell = { minWidth: normalizePixel(40) };
const tagsStyles: MixedStyleRecord<string> = {
  b: bold,
  strong: bold,
  i: italic,
  em: italic,
  h1: heading,
  h2: heading,
  h3: heading,
  h4: heading,
  a: { color: colors.COLOR_URL_BLUE, textDecorationColor: colors.COLOR_URL_BLUE },
  p: { marginTop: 0, marginBottom: normalizePixel(6) },
  img: { maxHeight: 3 * ScreenMetrics.screenWidth },
  // Too many columns go on below, rather than one letter wide.
  tr: { flexWrap: "wrap" },
  th: narrowestCell,
  td: narrowestCell,
};

// Nothing that could lift a member's text out of its box and over the app's own controls.
const allowedStyles: CSSPropertyNameList = [
  "color",
  "backgroundColor",
  "fontSize",
  "fontStyle",
  "fontWeight",
  "textAlign",
  "textDecorationLine",
];

const renderers = { img: TextPicture };
const renderersProps: Partial<RenderersProps> = {
  // The attribute as written: the renderer would resolve "www.example.com" against a blank page.
  a: { onPress: (_event, _resolved, { href }) => void openURLLink(href) },
};

const SETS_OWN_LINES = /<(br|p|div|ul|ol|table|h\d)\b/i;

export interface HtmlViewProps {
  html: string | null | undefined;
  /** In design units. */
  size?: number;
  color?: string;
  bold?: boolean;
  style?: StyleProp<ViewStyle>;
}

/**
 * Other members' rich text, drawn as native views: no script, event attribute or frame survives, and
 * links go through `openURLLink`. Pictures are at most as wide as the view.
 */
export const HtmlView = memo(function HtmlView({
  html: text,
  size = 14,
  color = colors.COLOR_ZARNEL_DARK_GREY,
  bold,
  style,
}: HtmlViewProps) {
  if (!text) return null;
  const html = withoutGaps(text);
  const look = {
    color,
    fontFamily: bold ? fonts.FONT_MULI_BOLD : fonts.FONT_MULI,
    fontSize: normalizePixel(size),
    lineHeight: normalizePixel(size * 1.45),
  };
  // Most texts hold no markup, and a feed need not start a renderer for each of them.
  if (!/[<&]/.test(html)) {
    return (
      <View style={style}>
        <AppText style={look}>{html}</AppText>
      </View>
    );
  }
  return <Markup html={html} {...look} style={style} />;
});

type MarkupProps = Pick<HtmlViewProps, "style"> & {
  html: string;
  color: string;
  fontFamily: string;
  fontSize: number;
  lineHeight: number;
};

function Markup({ html, color, fontFamily, fontSize, lineHeight, style }: MarkupProps) {
  const source = useMemo(() => ({ html: drawableMarkup(html) }), [html]);
  // The app's editors store typed line breaks as they are.
  const whiteSpace = SETS_OWN_LINES.test(source.html) ? "normal" : "pre";
  const baseStyle = useMemo(
    () => ({ color, fontFamily, fontSize, lineHeight, whiteSpace }) as const,
    [color, fontFamily, fontSize, lineHeight, whiteSpace],
  );
  return (
    <MeasuredLayoutView style={style}>
      {({ width }) => (
        <RenderHTML
          source={source}
          contentWidth={width || ScreenMetrics.screenWidth}
          baseStyle={baseStyle}
          tagsStyles={tagsStyles}
          systemFonts={systemFonts}
          allowedStyles={allowedStyles}
          renderers={renderers}
          renderersProps={renderersProps}
        />
      )}
    </MeasuredLayoutView>
  );
}
