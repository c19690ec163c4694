/*
 * Wraps one shared text input as an email, a phone and a password field. The caller owns the value
 * and gets each change through `onChange`. None of the three checks the value here: `message` is
 * handed on as `validate`.
 */
import { FormTextInput } from "@/components/form/FormTextInput";
import { type PhoneInputValue, viewMode } from "@/components/form/fieldValue";

interface FieldProps<Value> {
  value: Value;
  onChange(value: Value): void;
  /** Already translated. */
  placeholder: string;
  /** Shown when the field is left. */
  message?: string;
}

interface TextFieldProps extends FieldProps<string> {
  /** The placeholder by default. */
  header?: string;
  withReset?: boolean;
}

export function EmailField({
  value,
  onChange,
  placeholder,
  message,
  header = placeholder,
  withReset = true,
}: TextFieldProps) {
  return (
    <FormTextInput
      props={{ mode: viewMode.EMAIL, input: value, header, placeholder, withReset, validate: message }}
      autoComplete="email"
      autoCorrect={false}
      onChangeText={onChange}
    />
  );
}

/**
 * Sets no header, whereas the other two fields fall back to the placeholder.
 */
export function PhoneField({ value, onChange, placeholder, message }: FieldProps<PhoneInputValue>) {
  return (
    <FormTextInput
      props={{
        mode: viewMode.PHONE,
        input: value,
        placeholder,
        maxLength: 13,
        withReset: true,
        validate: message,
      }}
      onChangeText={onChange}
    />
  );
}

interface PasswordFieldProps extends TextFieldProps {
  showHidePassword?: boolean;
  onSubmit?(): void;
}

/**
 * The spread comes after the default header, so a given one wins, and before the remaining
 * settings, so the caller cannot override those. `withReset` and `showHidePassword` pass through
 * in `settings`.
 */
export function PasswordField({ value, onChange, message, onSubmit, ...settings }: PasswordFieldProps) {
  return (
    <FormTextInput
      props={{ header: settings.placeholder, ...settings, input: value, isPassword: true, validate: message }}
      autoCorrect={false}
      onChangeText={onChange}
      onSubmitEditing={onSubmit}
    />
  );
}
