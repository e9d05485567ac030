import { amount, amountToSend, numberTyped } from "@/records/amount";
import { Field } from "@/screen-kit/field";

interface NumberFieldProps {
  label: string;
  /** As typed: `toNumber` reads it once the form is saved. */
  value: string;
  hint?: string;
  unit?: string;
  onChange: (text: string) => void;
}

/** A size, a weight, a count; empty while it isn't known. */
export function NumberField({ label, value, hint, unit, onChange }: NumberFieldProps) {
  return (
    <Field
      label={unit ? `${label} (${unit})` : label}
      hint={hint}
      value={value}
      onChangeText={(typed) => onChange(numberTyped(typed))}
      keyboardType="decimal-pad"
      placeholder="Not known"
    />
  );
}

/** What a number field is saved as; nothing unless it is above 0. "2,1" is refused, since nobody knows what is meant. */
export function toNumber(text: string): number | undefined {
  const number = (text.includes(",") ? amountToSend(text) : amount(text)) ?? 0;
  return number > 0 ? number : undefined;
}

export const fromNumber = (number?: number): string => (number === undefined ? "" : String(number));
