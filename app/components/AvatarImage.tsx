import type { ImageContentFit, ImageProps } from "expo-image";
import { type ReactNode, useEffect, useState } from "react";
import {
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from "react-native";
import { AppSession } from "@/core/AppSession";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { lumaIsDark } from "@/core/theme/luma";
import { AppText } from "./AppText";
import { Touchable } from "./buttons/Touchable";
import { useThemeColor } from "./hooks/useThemeColor";
import { NetPicture, type NetPictureProps } from "./NetPicture";

interface AvatarSource {
  /** An address or, with `fromAsset`, a picture of `AppImages`. */
  uri?: string | number | null;
  fromAsset?: boolean;
  priority?: ImageProps["priority"];
}

interface AvatarImageProps {
  source?: AvatarSource;
  /** Drawn when there is no picture or it fails to load: initials, as a rule. */
  title?: string;
  /** Already scaled. */
  size?: number;
  borderRadius?: number;
  imageResizeMode?: ImageContentFit;
  imageViewStyle?: StyleProp<ImageStyle>;
  textStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  onPress?(): void;
  /** Names a pressable avatar for screen readers. */
  label?: string;
  children?: ReactNode;
}

/** The round picture of a member, community, group talk or chatbot. */
export function AvatarImage(props: AvatarImageProps) {
  const { source, size = normalizePixel(100), borderRadius = size / 2, onPress } = props;
  const shape = { width: size, height: size, borderRadius };
  const initials = <Initials {...props} size={size} style={[shape, props.imageViewStyle]} />;

  const content = (
    <>
      {source?.uri ? (
        <Picture
          key={source.uri}
          source={source}
          contentFit={props.imageResizeMode ?? (source.fromAsset ? "contain" : "cover")}
          otherwise={initials}
          style={[shape, props.imageViewStyle]}
        />
      ) : (
        initials
      )}
      {props.children}
    </>
  );
  const square = { width: size, height: size };
  return (
    <View style={props.style}>
      {onPress ? (
        <Touchable label={props.label ?? props.title} onPress={onPress} style={square}>
          {content}
        </Touchable>
      ) : (
        <View style={square}>{content}</View>
      )}
    </View>
  );
}

// A member's picture can change while its address stays, so the disk copy is trusted only for an
// address that has been fetched since the start or the last sign-out.
function Picture({ source, ...picture }: { source: AvatarSource } & Omit<NetPictureProps, "source">) {
  const { uri, fromAsset, priority = "high" } = source;
  const session = AppSession.getInstance();
  const [unseen] = useState(() =>
    !fromAsset &&
    typeof uri === "string" &&
    uri.startsWith("http") &&
    !session.imageSourcesURICaches.includes(uri)
      ? uri
      : undefined,
  );
  useEffect(() => {
    if (unseen) session.addToImageSourcesURICaches(unseen);
  }, [session, unseen]);

  return (
    <NetPicture
      {...picture}
      source={uri}
      priority={priority}
      cachePolicy={unseen ? "memory" : "memory-disk"}
    />
  );
}

function Initials({ title, size, style, textStyle }: AvatarImageProps & { size: number }) {
  const themeColor = useThemeColor();
  return (
    <View aria-hidden style={[styles.circle, { backgroundColor: themeColor }, style]}>
      <AppText
        font="bold"
        numberOfLines={1}
        adjustsFontSizeToFit
        color={lumaIsDark(themeColor) ? Palette.color.COLOR_WHITE : Palette.color.COLOR_BLACK}
        style={[{ fontSize: size / 3 }, textStyle]}
      >
        {title}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  circle: { alignItems: "center", justifyContent: "center" },
});
