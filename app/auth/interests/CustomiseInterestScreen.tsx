import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/Touchable";
import { ScreenContainer } from "@/components/ScreenContainer";
import { CommonStyles } from "@/components/CommonStyles";
import { useThemeColor } from "@/components/useThemeColor";
import { StyleSheet } from "react-native";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { NavigationService } from "@/navigation/NavigationService";
import { Prompt } from "@/auth/views/Prompt";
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
          <AppText font="bold" color={themeColor}>{translate("SAVE")}</AppText>
        </Touchable>
      }
    >
      <InterestPicker
        entries={picker.entries}
        onToggle={picker.toggle}
        titleView={
          <>
            <Prompt centered size={22}>{translate("What are your interests?")}</Prompt>
            <Prompt detail centered size={13}>
              {translate("Add or edit topics that you would like to see more. We will based our community suggestions, news & related events that interest you.")}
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
