/*
 * Wraps `FormTextInput` in the sell form's label and frame, once for a line of text and once for
 * an amount of money. Both are controlled by their caller and differ in the options they hand on.
 */
import { FormTextInput } from "@/components/form/FormTextInput";
import { viewMode } from "@/components/form/fieldValue";
import { translate } from "@/core/i18n/translate";
import { CURRENCY_CODE } from "@/core/text/currency";
import { fieldStyles, Labelled } from "./Labelled";

/** `label` and `placeholder` are translated here. */
interface InputProps<Value> {
  label: string;
  placeholder: string;
  /**
   * The same type goes in and comes out: a string for a line, a number for money.
   */
  value: Value;
  onChange(value: Value): void;
}

export function LineInput({
  label,
  placeholder,
  value,
  maxLength,
  onChange,
}: InputProps<string> & { maxLength: number }) {
  return (
    <Labelled label={translate(label)}>
      <FormTextInput
        label={translate(label)}
        onChangeText={onChange}
        props={{
          input: value,
          placeholder: translate(placeholder),
          maxLength,
          isCamelCase: true,
          withReset: true,
          viewStyle: fieldStyles.box,
        }}
      />
    </Labelled>
  );
}

export function MoneyInput({ label, placeholder, value, onChange }: InputProps<number>) {
  // The currency is part of the title, so it appears in the visible label and in the input's own
  // label alike.
  const title = `${translate(label)} (${CURRENCY_CODE.MYR})`;
  return (
    <Labelled label={title}>
      <FormTextInput
        label={title}
        onChangeText={onChange}
        props={{
          input: value,
          placeholder: translate(placeholder),
          mode: viewMode.NUMERIC,
          isCurrencyInput: true,
          viewStyle: fieldStyles.box,
        }}
      />
    </Labelled>
  );
}
