import { StyleSheet } from "react-native";
import { Prompt } from "@/auth/views/Prompt";
import { AppText } from "@/components/AppText";
import { CommonStyles } from "@/components/CommonStyles";
import { ScreenContainer } from "@/components/ScreenContainer";
import { Touchable } from "@/components/Touchable";
import { useThemeColor } from "@/components/useThemeColor";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { NavigationService } from "@/navigation/NavigationService";
import { InterestPicker } from "./InterestPicker";
import { useInterestPicker } from "./useInterestPicker";

export function CustomiseInterestScreen() {
  const picker = useInterestPicker({ doneSave: NavigationService.goBack });
  const themeColor = useThemeColor();
  return (
    <ScreenContainer
      edgeToEdge
      headerTitle={translate("Customize your interest")}
      containerHeaderStyle={styles.flatHeader}
      goBack={picker.onActionBack}
      rightContent={
        <Touchable onPress={picker.onActionSave} style={[CommonStyles.topBarButton, styles.save]}>
          <AppText font="bold" color={themeColor}>
            {translate("SAVE")}
          </AppText>
        </Touchable>
      }
    >
      <InterestPicker
        entries={picker.entries}
        onToggle={picker.toggle}
        titleView={
          <>
            <Prompt centered size={22}>
              {translate("What are your interests?")}
            </Prompt>
            <Prompt detail centered size={13}>
              {translate(
                "Add or edit topics that you would like to see more. We will based our community suggestions, news & related events that interest you.",
              )}
            </Prompt>
          </>
        }
      />
    </ScreenContainer>
  );
}

const styles = StyleSheet.create({
  flatHeader: { boxShadow: "none" },
  save: { width: "auto", paddingHorizontal: normalizePixel(14) },
});
