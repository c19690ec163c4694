/*
 * Asks a member without a display name to create one, in a box that closes only once the name is
 * saved. The form hands the typed text to `save`, which shows the loading overlay while the
 * request runs, then closes the box and signals the home page to reload.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { AppText } from "@/components/AppText";
import { ThemedButton } from "@/components/buttons/ThemedButton";
import { FormTextInput } from "@/components/form/FormTextInput";
import { useOneAtATime } from "@/components/hooks/useOneAtATime";
import { Constant } from "@/core/Constant";
import { eventBus } from "@/core/eventBus";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { saveDisplayName } from "./api";
import { PromptBox, type PromptProps } from "./PromptBox";

export function ForceDisplayNameModal({ modalVisible, closeDisplay }: PromptProps) {
  const [isWorking, setWorking] = useState(false);

  const save = useOneAtATime(async (name: string) => {
    setWorking(true);
    const isSaved = await saveDisplayName(name);
    // Reached after a failed request too, because `saveDisplayName` catches the error and returns
    // false. Otherwise the overlay would stay over the box.
    setWorking(false);
    // The box stays open with the typed name, ready for another try.
    if (!isSaved) return;
    closeDisplay();
    eventBus.emit(Constant.RELOAD_HOME_PAGE, {});
  });

  return (
    <PromptBox visible={modalVisible} title={translate("Create Your Display Name")} isWorking={isWorking}>
      <DisplayNameForm onSubmit={save} />
    </PromptBox>
  );
}

/**
 * The text is kept here and not in the modal, so a keystroke draws only the form again.
 */
function DisplayNameForm({ onSubmit }: { onSubmit(name: string): void }) {
  const [name, setName] = useState("");
  const label = translate("Display name");
  return (
    <>
      <FormTextInput
        onChangeText={setName}
        props={{
          input: name,
          header: label,
          placeholder: label,
          withReset: true,
          maxLength: 50,
          isCamelCase: true,
        }}
      />
      <AppText size={12} color={Palette.color.COLOR_WARM_GREY} style={styles.note}>
        {translate(
          "The name you have created here will be visible in your profile and be seen by your friends.",
        )}
      </AppText>
      <ThemedButton
        title={translate("Create")}
        disabled={name === ""}
        onPress={() => onSubmit(name)}
        style={{ viewStyle: styles.button }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  note: { marginTop: normalizePixel(10) },
  button: { marginTop: normalizePixel(20) },
});
