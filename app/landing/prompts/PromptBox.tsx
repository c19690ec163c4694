import type { ReactNode } from "react";
import { ScrollView, StyleSheet } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { AppText } from "@/components/AppText";
import { Dialog } from "@/components/dialogs/Dialog";
import { LoadingOverlay } from "@/components/overlay/LoadingOverlay";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

export interface PromptProps {
  modalVisible: boolean;
  closeDisplay(): void;
}

interface PromptBoxProps {
  visible: boolean;
  title: string;
  isWorking?: boolean;
  children: ReactNode;
}

/** A card that neither the backdrop nor the back button closes. */
export function PromptBox({ visible, title, isWorking = false, children }: PromptBoxProps) {
  // With the keyboard up the card takes all the room there is, and must stay below the status bar.
  const { top } = useSafeAreaInsets();
  return (
    <>
      <Dialog visible={visible}>
        <ScrollView
          bounces={false}
          keyboardShouldPersistTaps="handled"
          style={[styles.card, { marginTop: top }]}
          contentContainerStyle={styles.content}
        >
          <AppText role="heading" font="bold" size={18} centered>
            {title}
          </AppText>
          {children}
        </ScrollView>
      </Dialog>
      <LoadingOverlay modalVisible={isWorking} />
    </>
  );
}

const styles = StyleSheet.create({
  card: {
    flexGrow: 0,
    marginHorizontal: normalizePixel(20),
    borderRadius: normalizePixel(16),
    backgroundColor: Palette.color.COLOR_WHITE,
  },
  content: { padding: normalizePixel(22) },
});
