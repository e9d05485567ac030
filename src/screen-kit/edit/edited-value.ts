import { amount } from "@/records/amount";
import { str } from "@/records/attributes";
import { isSameValue } from "@/screen-kit/saving/same-value";
import { holds } from "@/screen-kit/saving/save-values";
import type { ArgsOf, MutationPath } from "@/server-calls/all-calls";
import type { EditParams, HoldingRecord } from "./edit-field";

/** The arguments that save what was typed; an emptied field clears the value. */
export function editedArgs({ args, key, number }: EditParams, text: string): ArgsOf<MutationPath> {
  const edited = JSON.parse(args);
  const words = text.trim() ? text : null;
  setAt(edited, keysOf(key), number ? plainNumber(text) : words);
  return edited;
}

/** This screen takes a number without "$" and without anything between the thousands. */
function plainNumber(text: string): number | null {
  const words = text.trim();
  if (!words) return null;
  const number = /[$,\s]/.test(words) ? undefined : amount(words);
  if (number === undefined) throw new Error("That needs to be a number.");
  return number;
}

/** Whether the value is one among others in an attribute, such as the note for one role: they are saved together. */
export const isAmongOthers = ({ path, key }: EditParams): boolean =>
  path === "entities:update" && keysOf(key).length > 2;

/** The record that holds the value, where the edit screen was told. */
export const recordOf = ({ record }: EditParams): HoldingRecord | undefined =>
  record ? JSON.parse(record) : undefined;

/** The same edit with what goes along as it is by now. */
export function withNewest(params: EditParams, { at, along = [] }: HoldingRecord, answer: unknown): EditParams {
  const record = recordIn(answer, at);
  const args = JSON.parse(params.args);
  if (isAmongOthers(params)) {
    const others = Object.entries(record ?? {}).filter(([key, value]) => key.trim() && str(value));
    setAt(args, keysOf(params.key).slice(0, -1), Object.fromEntries(others));
  }
  // What has been cleared meanwhile goes out of the arguments, too.
  if (record) for (const keys of along.map(keysOf)) setAt(args, keys, record[keys.at(-1) ?? ""]);
  return { ...params, args: JSON.stringify(args) };
}

/** Whether a value that was sent stands on its record. The server may write it in its own way, so only a match tells. */
export function isHeld(params: EditParams, record: HoldingRecord, sent: object, answer: unknown): true | undefined {
  const keys = keysOf(params.key);
  const value = keys.reduce<unknown>(entryOf, sent);
  if (record.changesMore && value == null) return undefined;
  if (!isSameValue(heldIn(params, record, answer) ?? null, value ?? null)) return undefined;
  // What was sent beside it in a member says what it means: $20 a piece isn't $20 a square metre.
  const around = [...(record.at ?? []), ...keysOf(record.as ?? "").slice(0, -1)];
  return keys.length === 1 || holds(recordIn(answer, around), recordIn(sent, keys.slice(0, -1)) ?? {});
}

/** The value as it stands on its record. */
export const heldIn = ({ key }: EditParams, { at, as }: HoldingRecord, answer: unknown): unknown =>
  (as ? keysOf(as) : keysOf(key).slice(-1)).reduce<unknown>(entryOf, recordIn(answer, at));

/** The record that holds the value; nothing where it isn't there any more. */
export const recordIn = (answer: unknown, at: readonly string[] = []) =>
  at.reduce<unknown>(entryOf, answer) as Members | undefined;

const entryOf = (holder: unknown, key: string): unknown =>
  Array.isArray(holder)
    ? holder.find((entry) => [entry.id, entry._id, entry.key, entry.fileId].includes(key))
    : (holder as Members | undefined)?.[key];

/** The keys that lead to the value, one inside the other. */
export const keysOf = (key: string): string[] => (key.startsWith("[") ? JSON.parse(key) : key.split("."));

type Members = Record<string, unknown>;

/** Puts a value where the keys lead, making the records on the way that aren't there yet. */
function setAt(target: Members, keys: string[], value: unknown): void {
  const last = keys.at(-1) ?? "";
  let members = target;
  for (const key of keys.slice(0, -1)) {
    members[key] ??= {};
    members = members[key] as Members;
  }
  members[last] = value;
}
