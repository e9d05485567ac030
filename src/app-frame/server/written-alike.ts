import { clockTimeIn } from "@/records/time";

const TIMES = ["from", "to", "dueTime"];
const NUMBERS = ["phone", "mobile", "rego"];

/**
 * Writes in the app's own way what other programs and spreadsheets write in theirs: "7:30" and "07:30:00" are "07:30", and
 * a phone number is a text. Opening hours stay as somebody has typed them. Changes the record in place.
 */
export function writeAlike(record: Record<string, unknown>): void {
  if ("day" in record || "dueDay" in record)
    for (const name of TIMES) if (typeof record[name] === "string") record[name] = clockTimeIn(record[name]);
  for (const name of NUMBERS) if (typeof record[name] === "number") record[name] = String(record[name]);
}
