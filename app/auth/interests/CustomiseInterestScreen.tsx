/*
 * Lets the member edit their interests on a screen with its own header. useInterestPicker holds
 * the list and the operations behind SAVE and back, while InterestPicker only draws the chips and
 * reports taps. Both ways out end in closing this screen.
 */
import { StyleSheet } from "react-native";
import { Prompt } from "@/auth/views/Prompt";
import { HeaderTextButton } from "@/components/buttons/HeaderTextButton";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { translate } from "@/core/i18n/translate";
import { InterestPicker } from "./InterestPicker";
import { useInterestPicker } from "./useInterestPicker";

export function CustomiseInterestScreen() {
  // The hook calls close 200 ms after the server has accepted a selection, and a refused save
  // leaves the screen open. Going back closes it too, but after any tap on a chip the hook first
  // asks about the changes, even if a second tap has undone the first.
  const picker = useInterestPicker({ doneSave: useOwnScreen().close });
  return (
    <ScreenContainer
      edgeToEdge
      headerTitle={translate("Customize your interest")}
      containerHeaderStyle={styles.flatHeader}
      goBack={picker.onActionBack}
      rightContent={<HeaderTextButton title={translate("SAVE")} onPress={picker.onActionSave} />}
    >
      <InterestPicker
        state={picker.state}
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
});
