/*
 * Wraps AppTextInput in a framed row with an optional calling code, left view, header, end button
 * and error message. The caller owns the value: `useFieldValue` turns it into text for the input
 * and takes edits back towards `onChangeText`. Focus state drives the border colour and the
 * keyboard toolbar, and leaving the field is what brings up the caller's validation message.
 */
import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from "react";
import {
  type KeyboardTypeOptions,
  type StyleProp,
  StyleSheet,
  type TextInput,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from "react-native";
import { AppText } from "@/components/AppText";
import { IconButton } from "@/components/buttons/IconButton";
import { ImageButton } from "@/components/buttons/ImageButton";
import { CommonStyles } from "@/components/CommonStyles";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { useKeyboardToolbar } from "@/platform/keyboard/keyboardToolbar";
import { AppTextInput } from "./AppTextInput";
import { CallingCodeButton } from "./CallingCodeButton";
import { type FieldValue, type PhoneInputValue, type ViewMode, viewMode } from "./fieldValue";
import { useFieldValue } from "./useFieldValue";

/**
 * Counts characters of the displayed text and replaces `maxLength` for currency fields.
 */
const CURRENCY_LENGTH = 12;

/**
 * Modes without an entry keep the default keyboard. A `keyboardType` from the caller wins over
 * this table, and currency fields use "number-pad" instead of it.
 */
const keyboards: Partial<Record<ViewMode, KeyboardTypeOptions>> = {
  [viewMode.PHONE]: "phone-pad",
  [viewMode.EMAIL]: "email-address",
  [viewMode.NUMERIC]: "numeric",
};

interface FieldSettings {
  mode?: ViewMode;
  placeholder?: string;
  /** Shown above the text while the field holds any. */
  header?: string;
  /** The message for the current value, "" for none. It shows when the field next loses focus. */
  validate?: string;
  /**
   * 0 means no limit, the same as leaving it out.
   */
  maxLength?: number;
  /**
   * Has no effect on currency or disabled fields, nor beside `showHidePassword`, which takes the
   * same place at the end of the row.
   */
  withReset?: boolean;
  /**
   * Hides the text. The button that reveals it comes only with `showHidePassword`.
   */
  isPassword?: boolean;
  showHidePassword?: boolean;
  isCamelCase?: boolean;
  isCurrencyInput?: boolean;
  leftView?: ReactNode;
  viewStyle?: StyleProp<ViewStyle>;
  textViewStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  useGestureTouchable?: boolean;
}

/**
 * Callers get these two methods only, not the whole TextInput.
 */
export type FormTextInputHandle = Pick<TextInput, "focus" | "blur">;

/**
 * Handed to the input unchanged, except that `onFocus` and `onBlur` are wrapped so the field can
 * track its focus first.
 */
type PassedOn = Pick<
  TextInputProps,
  | "multiline"
  | "autoCapitalize"
  | "keyboardType"
  | "autoCorrect"
  | "autoFocus"
  | "autoComplete"
  | "returnKeyType"
  | "inputAccessoryViewID"
  | "onContentSizeChange"
  | "onFocus"
  | "onBlur"
>;

interface FormTextInputProps<Value, Kind = unknown> extends PassedOn {
  props: FieldSettings & { input?: Value } & Kind;
  /** The field's name for screen readers, when it is neither its header nor its placeholder. */
  label?: string;
  onChangeText?(value: Value): void;
  onResetText?(): void;
  /**
   * Called on blur, after `onBlur`, with the text and not the typed value.
   */
  onEndEditingText?(text: string): void;
  onSubmitEditing?(text: string): void;
  disabled?: boolean;
  /**
   * Hides the row by style and drops the message, but the component stays mounted and keeps its
   * state.
   */
  hide?: boolean;
  /** For a screen that docks its own tools on the keyboard. */
  withoutKeyboardToolbar?: boolean;
  disableRoundedFullBorder?: boolean;
  pointerEvents?: ViewStyle["pointerEvents"];
  ref?: Ref<FormTextInputHandle>;
}

/** The one field of the app's forms: text, mobile number or money. The form does the validating. */
export function FormTextInput(
  props: FormTextInputProps<PhoneInputValue, { mode: typeof viewMode.PHONE }>,
): ReactNode;
/**
 * The literal `true` ties currency fields to numbers, as PHONE mode ties the first overload to
 * PhoneInputValue.
 */
export function FormTextInput(props: FormTextInputProps<number, { isCurrencyInput: true }>): ReactNode;
/**
 * Comes last as the general case, with plain string values.
 */
export function FormTextInput(props: FormTextInputProps<string>): ReactNode;
/**
 * The implementation works on the union of all value kinds; callers see only the overloads above.
 */
export function FormTextInput({
  props: settings,
  label,
  onChangeText,
  onResetText,
  onEndEditingText,
  onSubmitEditing,
  onFocus,
  onBlur,
  disabled,
  hide,
  withoutKeyboardToolbar,
  disableRoundedFullBorder,
  pointerEvents,
  ref,
  ...passedOn
}: FormTextInputProps<FieldValue>) {
  const { mode = viewMode.NORMAL, header, placeholder, isCurrencyInput } = settings;
  const isPhone = mode === viewMode.PHONE;
  // Currency is tested first, so it decides how the value is read even if the mode is PHONE.
  const field = useFieldValue(
    isCurrencyInput ? "currency" : isPhone ? "phone" : "text",
    settings.input,
    onChangeText,
  );
  const themeColor = useThemeColor();
  const [focused, setFocused] = useState(false);
  useKeyboardToolbar(focused, { leftOut: withoutKeyboardToolbar });
  // A copy of `validate` taken on blur. It stays as it is while the user types, so an error
  // neither appears nor changes in the middle of a word.
  const [message, setMessage] = useState("");
  // Matters only together with `isPassword`; such a field starts out hidden.
  const [textHidden, setTextHidden] = useState(true);

  const input = useRef<TextInput>(null);
  // The empty dependency list is fine because both methods read `input.current` when they are
  // called.
  useImperativeHandle(
    ref,
    () => ({ focus: () => input.current?.focus(), blur: () => input.current?.blur() }),
    [],
  );

  // False for currency whatever its text, so those fields show neither header nor reset button.
  const holdsText = field.text !== "" && !isCurrencyInput;
  const centered = mode === viewMode.CENTER;

  // In the style array the caller's `viewStyle` follows the focus colour, so a `borderColor` given
  // there also holds during focus.
  return (
    <View style={[styles.outer, { pointerEvents }]}>
      <View
        style={[
          styles.row,
          disableRoundedFullBorder ? styles.underlined : styles.boxed,
          focused && { borderColor: themeColor },
          settings.viewStyle,
          hide && CommonStyles.hideComponent,
        ]}
      >
        {isPhone && (
          <CallingCodeButton
            callingCode={field.callingCode}
            disabled={disabled}
            onChange={field.setCallingCode}
          />
        )}
        {settings.leftView}
        <View style={[styles.column, settings.textViewStyle]}>
          {holdsText && header ? (
            <AppText
              size={9}
              centered={centered}
              color={Palette.color.COLOR_PLACEHOLDER_LIGHT_GREY}
              style={styles.header}
            >
              {header}
            </AppText>
          ) : null}
          <AppTextInput
            {...passedOn}
            ref={input}
            aria-label={label ?? (header || placeholder)}
            value={field.text}
            placeholder={placeholder}
            keyboardType={passedOn.keyboardType ?? (isCurrencyInput ? "number-pad" : keyboards[mode])}
            maxLength={isCurrencyInput ? CURRENCY_LENGTH : settings.maxLength || undefined}
            secureTextEntry={settings.isPassword && textHidden}
            autoCapitalize={passedOn.autoCapitalize ?? (settings.isCamelCase ? "words" : "none")}
            readOnly={disabled}
            onChangeText={field.setText}
            onFocus={(event) => {
              setFocused(true);
              onFocus?.(event);
            }}
            onBlur={(event) => {
              setFocused(false);
              // "Too short" appears when the field is left, and "" clears an earlier message. With
              // `validate` undefined the message is not touched.
              if (settings.validate !== undefined && !isCurrencyInput) setMessage(settings.validate);
              onBlur?.(event);
              onEndEditingText?.(field.text);
            }}
            onSubmitEditing={() => onSubmitEditing?.(field.text)}
            style={[
              styles.input,
              passedOn.multiline && styles.multiline,
              centered && styles.centered,
              settings.textStyle,
            ]}
          />
        </View>
        {settings.showHidePassword ? (
          <IconButton
            icon={textHidden ? "eye-off-outline" : "eye-outline"}
            label={translate(textHidden ? "Show password" : "Hide password")}
            size={22}
            color={Palette.color.COLOR_BROWNIES_GREY}
            onPress={() => setTextHidden(!textHidden)}
            style={styles.endButton}
          />
        ) : settings.withReset && holdsText && !disabled ? (
          <ImageButton
            imagePath={AppImages.btnReset.img}
            size={14}
            label={translate("Clear")}
            useGestureTouchable={settings.useGestureTouchable}
            onPress={() => {
              // The text is cleared before `onResetText` runs, so that callback comes on top of
              // the change and does not replace it.
              field.setText("");
              onResetText?.();
            }}
            style={styles.endButton}
          />
        ) : null}
      </View>
      {message !== "" && !hide && (
        <AppText size={10} color="red" aria-live="polite" style={styles.message}>
          {message}
        </AppText>
      )}
    </View>
  );
}

/**
 * The row has a fixed height, so a multiline field needs a taller one through `viewStyle`, as
 * ReasonDialog does with 150.
 */
const styles = StyleSheet.create({
  outer: { justifyContent: "center" },
  row: {
    flexDirection: "row",
    alignItems: "center",
    height: normalizePixel(48),
    marginTop: normalizePixel(15),
    borderColor: Palette.color.COLOR_BORDER_LIGHT_GREY,
  },
  underlined: { borderBottomWidth: 2 },
  boxed: {
    borderWidth: 1,
    borderRadius: normalizePixel(10),
    paddingStart: normalizePixel(15),
    paddingEnd: normalizePixel(5),
  },
  column: { flex: 1, alignSelf: "stretch" },
  header: { marginTop: normalizePixel(6), marginBottom: normalizePixel(-5) },
  input: {
    flex: 1,
    padding: 0,
  },
  multiline: { paddingVertical: normalizePixel(12), textAlignVertical: "top" },
  centered: { textAlign: "center" },
  endButton: { padding: normalizePixel(8) },
  message: { marginTop: normalizePixel(3), marginStart: normalizePixel(10) },
});
