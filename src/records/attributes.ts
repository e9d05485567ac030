import { capitalised } from "@/words/capitalised";

/** An open attribute as text: a text that isn't blank, or a number in digits. */
export function str(value: unknown): string | undefined {
  if (typeof value === "number") return String(value);
  return typeof value === "string" && value.trim() ? value : undefined;
}

export const isNumber = (value: unknown): value is number => Number.isFinite(value);

/** An open attribute as a number, also when it was kept as text. */
export function num(value: unknown): number | undefined {
  const number = typeof value === "string" ? Number(value) : value;
  return isNumber(number) ? number : undefined;
}

/** The words for an attribute that the business hasn't named. */
export function labelFor(key: string): string {
  if (key === "sided") return "Sides";
  return capitalised(key.replaceAll("_", " ").trim());
}
