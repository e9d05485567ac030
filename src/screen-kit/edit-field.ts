import { openScreen } from "@/app-frame/open-screen";
import { str } from "@/records/attributes";
import type { SameNamesPlace } from "@/records/same-names";
import type { ArgsOf, MutationPath, QueryPath } from "@/server-calls/all-calls";
import { isSameValue } from "./same-value";
import { numberToSave } from "./typed-number";

/** What the edit screen is opened with. */
export type EditParams = {
  title: string;
  label: string;
  value: string;
  path: MutationPath;
  /** JSON. */
  args: string;
  /** Dotted, or a list in JSON. */
  key: string;
  /** "1" or nothing, as `number` and `required`. */
  multiline: string;
  number: string;
  required: string;
  hint: string;
  /** JSON, or nothing, as `list` and `record`. */
  same: string;
  list: string;
  record: string;
};

/** The dotted keys of arguments that take a value of this type. */
type KeyFor<Value, Args> = {
  [Key in keyof Args & string]:
    | ([Value] extends [Args[Key]] ? Key : never)
    | (NonNullable<Args[Key]> extends readonly unknown[]
        ? never
        : NonNullable<Args[Key]> extends object
          ? `${Key}.${KeyFor<Value, NonNullable<Args[Key]>>}`
          : never);
}[keyof Args & string];

/** The same as a list, for keys from the data that may hold a dot themselves. */
type ListFor<Key extends string> = Key extends `${infer First}.${infer Rest}`
  ? readonly [First, ...(string extends Rest ? string[] : ListFor<Rest>)]
  : readonly [Key];

/** The arguments less the one that is typed. A record that holds it among others may be given with those. */
type ArgsBeside<Key extends string, Args> = Key extends `${infer First}.${string}`
  ? ArgsBeside<First, Args>
  : Omit<Args, Key> & { [Member in Key & keyof Args]?: Partial<Args[Member]> };

/** What goes out for a field: an emptied one is null, unless it is required. */
type Typed<IsNumber, IsRequired> = (IsNumber extends true ? number : string) | (IsRequired extends true ? never : null);

/** The record that holds the value, as a read brings it. */
export interface HoldingRecord<Name extends string = string> {
  /** The `readKey` of the read. */
  of: readonly [QueryPath, object];
  /** Where the record stands within the answer: names of members, and the ids of entries in lists. */
  at?: readonly string[];
  /** The value's name there, where it isn't the last part of `key`. */
  as?: string;
  /** What only goes along: each argument, dotted as `key`, is sent as it then stands on the record. */
  along?: readonly (Name | `${Name}.${string}`)[];
  /** The call changes more than the value, so an emptied one on the record tells nothing. */
  changesMore?: boolean;
}

interface EditFieldOptions<
  Path extends MutationPath,
  IsNumber extends boolean,
  IsRequired extends boolean,
  Key extends string,
> {
  title: string;
  label: string;
  value?: string | number | null;
  /** The call that saves. */
  path: Path;
  args: ArgsBeside<Key, ArgsOf<Path>>;
  /** Where the typed value goes in the arguments: "name", "attributes.customer_po", ["attributes", "notes_for", role]. */
  key: Key | ListFor<Key>;
  multiline?: boolean;
  number?: IsNumber;
  /** An emptied field can't be saved; left out, it clears the value. */
  required?: IsRequired;
  hint?: string;
  /** Where else the old text may stand: those are offered the change, too. */
  same?: SameNamesPlace;
  /** For something new that is named: the `readKey` of the read that then lists it, so that it is added once. */
  list?: readonly [QueryPath, object];
  /** Tells after a lost answer whether the value is saved. */
  record?: HoldingRecord<keyof ArgsOf<Path> & string>;
}

/** Opens the screen that changes one value of a record. */
export function editField<
  Path extends MutationPath,
  Key extends KeyFor<Typed<IsNumber, IsRequired>, ArgsOf<Path>>,
  IsNumber extends boolean = false,
  IsRequired extends boolean = false,
>(options: EditFieldOptions<Path, IsNumber, IsRequired, Key>): void {
  const { title, label, path, args, key, multiline, number, required, hint = "", same, list, record } = options;
  const value = String(options.value ?? "");
  const params: EditParams = {
    title,
    label,
    value,
    path,
    args: JSON.stringify(args),
    key: typeof key === "string" ? key : JSON.stringify(key),
    // A field of one line would drop the line breaks.
    multiline: multiline || value.includes("\n") ? "1" : "",
    number: number ? "1" : "",
    required: required ? "1" : "",
    hint,
    same: same ? JSON.stringify(same) : "",
    list: list ? JSON.stringify(list) : "",
    record: record ? JSON.stringify(record) : "",
  };
  openScreen("/edit", params);
}

/** The arguments that save what was typed; an emptied field clears the value. */
export function editedArgs({ args, key, number }: EditParams, text: string): ArgsOf<MutationPath> {
  const edited = JSON.parse(args);
  const words = text.trim() ? text : null;
  setAt(edited, keysOf(key), number ? numberToSave(text) : words);
  return edited;
}

/** The record and the attribute of its that hold a value among others, such as the note for one role. */
export function mapAround({ path, args, key }: EditParams): { entityId: string; name: string } | undefined {
  const [holder, name, entry] = keysOf(key);
  if (path !== "entities:update" || holder !== "attributes" || !name || !entry) return undefined;
  return { entityId: JSON.parse(args).entityId, name };
}

/** The same edit with the other entries as they are by now; empty ones stay out. */
export function withEntries(params: EditParams, name: string, entries: object): EditParams {
  const args = JSON.parse(params.args);
  const kept = Object.entries(entries).filter(([key, value]) => key.trim() && str(value));
  setAt(args, ["attributes", name], Object.fromEntries(kept));
  return { ...params, args: JSON.stringify(args) };
}

/** The same edit with what goes along as it is by now. */
export function withNewest(params: EditParams, { at, along = [] }: HoldingRecord, answer: unknown): EditParams {
  const record = recordIn(answer, at);
  const args = JSON.parse(params.args);
  // What has been cleared meanwhile goes out of the arguments, too.
  if (record) for (const keys of along.map(keysOf)) setAt(args, keys, record[keys.at(-1) ?? ""]);
  return { ...params, args: JSON.stringify(args) };
}

/** Whether a value that was sent stands on its record. The server may write it in its own way, so only a match tells. */
export function isHeld(params: EditParams, record: HoldingRecord, sent: object, answer: unknown): true | undefined {
  const value = keysOf(params.key).reduce<unknown>(entryOf, sent);
  if (record.changesMore && value == null) return undefined;
  return isSameValue(heldIn(params, record, answer) ?? null, value ?? null) || undefined;
}

/** The value as it stands on its record. */
export const heldIn = ({ key }: EditParams, { at, as }: HoldingRecord, answer: unknown): unknown =>
  recordIn(answer, at)?.[as ?? keysOf(key).at(-1) ?? ""];

const recordIn = (answer: unknown, at: readonly string[] = []) =>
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
