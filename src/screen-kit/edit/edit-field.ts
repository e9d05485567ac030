import { openScreen } from "@/app-frame/opening/open-screen";
import type { SameNamesPlace } from "@/records/same-names";
import type { TypedKind } from "@/screen-kit/typed-as";
import type { ArgsOf, MutationPath, QueryPath } from "@/server-calls/all-calls";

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
  type: TypedKind | "";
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
  /** The value's name there, where it isn't the last part of `key`; dotted within a member. */
  as?: string;
  /** What only goes along: each argument, dotted as `key`, is sent as it then stands on the record. */
  along?: readonly (Name | `${Name}.${string}`)[];
  /** The call changes more than the value, so an emptied one on the record tells nothing. */
  changesMore?: boolean;
  /**
   * The call also clears another value of the record, such as an approval. Where somebody has set that meanwhile, the
   * user is asked first.
   */
  takesBack?: {
    /** The name of that value. */
    value: string;
    /** Tells the user that it is set: "They have approved it since". */
    means: string;
    /** The one text that doesn't clear it. */
    unless?: string;
  };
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
  type?: TypedKind;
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
    type: options.type ?? "",
    hint,
    same: same ? JSON.stringify(same) : "",
    list: list ? JSON.stringify(list) : "",
    record: record ? JSON.stringify(record) : "",
  };
  openScreen("/edit", params);
}
