/*
 * Frames a form with a header and a scroll view, all inside a wrapper that deals with the
 * keyboard.
 */
import type { ReactNode } from "react";
import { ScrollView, type StyleProp, type ViewStyle } from "react-native";
import { AboveKeyboard } from "@/components/frames/AboveKeyboard";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { NavigationService } from "@/navigation/NavigationService";

interface FormFrameProps {
  title: string;
  /** The header's action. */
  action?: ReactNode;
  contentStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A scrolling form that stays above the keyboard. Its back button leaves without asking. */
export function FormFrame({ title, action, contentStyle, children }: FormFrameProps) {
  // The "handled" setting lets a tap on a button in the form work while the keyboard is open; by
  // default the first tap would only close the keyboard.
  return (
    <AboveKeyboard>
      <ScreenContainer edgeToEdge headerTitle={title} goBack={NavigationService.goBack} rightContent={action}>
        <ScrollView
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
          contentContainerStyle={contentStyle}
        >
          {children}
        </ScrollView>
      </ScreenContainer>
    </AboveKeyboard>
  );
}
