import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { StepProgress } from "@/auth/routes";
import { AboveKeyboard } from "@/components/frames/AboveKeyboard";
import { ThemedScreenContainer } from "@/components/frames/ThemedScreenContainer";
import { normalizePixel } from "@/core/look/metrics";
import { NavigationService } from "@/navigation/NavigationService";

interface SignUpFrameProps extends StepProgress {
  hideBack?: boolean;
  /** In place of the theme colour, for the title and the dots. */
  accent?: string;
  titleColor?: string;
  children: ReactNode;
}

/** The frame of a sign-up step: a centred title over its progress dots. */
export function SignUpFrame({
  title,
  hideBack,
  accent,
  titleColor,
  children,
  ...progress
}: SignUpFrameProps) {
  const insets = useSafeAreaInsets();
  return (
    <AboveKeyboard>
      <ThemedScreenContainer
        {...progress}
        goBack={hideBack ? undefined : NavigationService.goBack}
        headerTitle={title}
        headerTitleStyle={[
          styles.title,
          hideBack && styles.titleWithoutBack,
          titleColor ? { color: titleColor } : null,
        ]}
        rightContentStyle={styles.right}
        customThemeColor={accent}
        contentStyle={[styles.content, { paddingBottom: insets.bottom }]}
      >
        {children}
      </ThemedScreenContainer>
    </AboveKeyboard>
  );
}

const styles = StyleSheet.create({
  // The margins mirror what stands left of the title.
  title: { textAlign: "center", marginEnd: normalizePixel(54) },
  titleWithoutBack: { marginEnd: normalizePixel(30) },
  right: { display: "none" },
  content: { padding: 0 },
});
