import { amount } from "@/records/amount";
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
      onChangeText={(typed) => onChange(typed.replace(/[^\d.]/g, ""))}
      keyboardType="decimal-pad"
      placeholder="Not known"
    />
  );
}

/** What a number field is saved as; nothing unless it is above 0. */
export function toNumber(text: string): number | undefined {
  const number = amount(text) ?? 0;
  return number > 0 ? number : undefined;
}

export const fromNumber = (number?: number): string => (number === undefined ? "" : String(number));
