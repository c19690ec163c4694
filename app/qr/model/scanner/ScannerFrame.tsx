/*
 * Gives scanner screens a titled header with a back button and an edge-to-edge area for their
 * content. The styles take away the header's shadow and the content's bottom padding, so a camera
 * view can meet both edges without a gap.
 */
import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { PageKeyboardRoom } from "@/components/frames/PageKeyboardRoom";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { NavigationService } from "@/navigation/NavigationService";

/** A screen whose content runs to its sides and bottom. */
export function ScannerFrame({ title, children }: { title: string; children: ReactNode }) {
  return (
    <PageKeyboardRoom>
      <ScreenContainer
        edgeToEdge
        headerTitle={title}
        goBack={NavigationService.goBack}
        containerHeaderStyle={styles.header}
        contentContainerStyle={styles.content}
      >
        {children}
      </ScreenContainer>
    </PageKeyboardRoom>
  );
}

const styles = StyleSheet.create({ header: { boxShadow: "none" }, content: { paddingBottom: 0 } });
