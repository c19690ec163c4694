/*
 * Draws the password fields and connects them to useChangePassword, which holds the entries, the
 * messages and the submission. There are two ways to submit: a parent calls changePassword through
 * the ref, or the modal form shows its own button. Both run the same function.
 */
import { type Ref, useImperativeHandle } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { TNCView } from "@/auth/terms/TNCView";
import { AppText } from "@/components/AppText";
import { ThemedButton } from "@/components/buttons/ThemedButton";
import { FormTextInput } from "@/components/form/FormTextInput";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { type ChangePasswordOptions, useChangePassword } from "./useChangePassword";

/**
 * What a parent can reach through the ref; the entries and messages stay inside.
 */
export interface ChangePasswordHandle {
  changePassword(): void;
}

interface ChangePasswordViewProps extends ChangePasswordOptions {
  /** Adds the terms line and a "Create" button. */
  isModal?: boolean;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<ChangePasswordHandle>;
}

/**
 * Everything not named here is passed to the hook as its options, so an option added there needs
 * no change in this signature.
 */
export function ChangePasswordView({ isModal, style, ref, ...options }: ChangePasswordViewProps) {
  const { entries, messages, setEntry, changePassword } = useChangePassword(options);
  // Without a dependency list the handle is renewed on each render, so a press from outside runs
  // the changePassword that belongs to the latest entries.
  useImperativeHandle(ref, () => ({ changePassword }));

  const label = (text: string) => (
    <AppText font="bold" style={styles.label}>
      {translate(text)}
    </AppText>
  );
  // The name picks the entry, its message and the autofill hint together. It is called as a plain
  // function and not used as a component: a component defined inside the render would be a new
  // type each time, and the input would be remounted and lose focus at each key.
  const field = (name: keyof typeof entries, placeholder: string) => (
    <FormTextInput
      autoCorrect={false}
      autoComplete={name === "current" ? "current-password" : "new-password"}
      onChangeText={(text) => setEntry(name, text)}
      props={{
        input: entries[name],
        placeholder: translate(placeholder),
        validate: messages[name],
        isPassword: true,
        withReset: true,
        viewStyle: styles.field,
      }}
    />
  );

  // A forced change leaves out the current password. The modal's button is disabled while either
  // of the two new-password fields has a message; the current field's message does not block it.
  return (
    <View style={style}>
      {!options.isForceCreateNewPW && (
        <>
          {label("Current password")}
          {field("current", "Enter your old password")}
        </>
      )}
      {label("New password")}
      {field("next", "Enter your new password")}
      {field("confirmation", "Confirm new password")}
      {isModal && (
        <>
          <TNCView />
          <ThemedButton
            title={translate("Create")}
            disabled={Boolean(messages.next || messages.confirmation)}
            onPress={changePassword}
            style={{ viewStyle: styles.button }}
          />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  label: { marginTop: normalizePixel(22) },
  field: { marginTop: normalizePixel(10), backgroundColor: Palette.color.COLOR_WHITE },
  button: { marginTop: normalizePixel(10) },
});
