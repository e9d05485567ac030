import type { AnswerOf, CallPath, QueryPath } from "./all-calls";

/** What the app has to know of a call while it runs. The lists are texts, with a space between their names. */
export interface CallFacts<Arg = string, Answer = unknown> {
  /** A read that may find nothing. Every other one answers something. */
  readonly mayFindNothing?: true;
  /** A write that answers something, such as the id of what it has added: always, or unless an argument is given. */
  readonly answers?: true | { readonly unless: Arg };
  /** What it means when nothing is answered, where that is an answer, too: no, none, or a record without members. */
  readonly nothingIs?: Answer;
  /**
   * What screens count on in the answer, by the names that lead to it: its lists and texts and, with a "+", the records
   * that every entry of a list has; `*` is any name. A server with nothing to put there may leave it out all the same, and
   * then it arrives as an empty list, text or record.
   */
  readonly has?: string;
  /**
   * Members whose null says something, or that go back to the server as they came: they keep every null in them. "value"
   * is the answer as a whole, and "value[]" a list in which the places count. Everywhere else a null says no more than a
   * member that is left out, and arrives as one.
   */
  readonly nulls?: string;
  /**
   * The server thinks: it reads or sends mail, writes a draft, works out prices, downloads what a customer has shared. The
   * app gives it two minutes.
   */
  readonly isSlow?: true;
}

/** `true`, or what the declarations of the calls say otherwise than a table of facts. */
export type IsRight<Table> = TrueWithout<Mistakes<Table>[CallPath]>;

type TrueWithout<Mistake> = [Mistake] extends [never] ? true : Mistake;

type Mistakes<Table> = {
  [Path in CallPath]: `${Path} ${Differing<Path, AnswerOf<Path>, Path extends keyof Table ? Table[Path] : object>}`;
};

type Differing<Path, Answer, Facts> =
  | ("nothingIs" extends keyof Facts ? never : `lacks '${Exclude<Needed<Path, Answer>, keyof Facts>}'`)
  | `has no '${Exclude<keyof Facts & ("mayFindNothing" | "answers"), Needed<Path, Answer>>}'`
  | `lacks '${Exclude<WithinOf<Answer>, Named<Facts, "has">>}' in 'has'`
  | `has no '${Exclude<Named<Facts, "has">, WithinOf<Answer>>}' for 'has'`
  | `lacks '${LostIn<NonNullable<Answer>, Named<Facts, "nulls">>}' in 'nulls'`;

type Needed<Path, Answer> = Path extends QueryPath
  ? MayBeNothing<Answer> extends true
    ? "mayFindNothing"
    : never
  : MayBeNothing<Answer> extends true
    ? never
    : "answers";

type MayBeNothing<Answer> = undefined extends Answer ? true : null extends Answer ? true : false;

type Named<Facts, Kind extends string> = Facts extends { readonly [_ in Kind]: infer Names extends string }
  ? Words<Names>
  : never;

type Words<Text> = Text extends `${infer First} ${infer Rest}` ? First | Words<Rest> : Text;

/** The members that people read, where they are texts. */
const TEXTS = [
  "body",
  "description",
  "label",
  "name",
  "processName",
  "subject",
  "summary",
  "text",
  "title",
  "who",
  "words",
] as const;

export const isText = (name: string): boolean => (TEXTS as readonly string[]).includes(name);

/** What "has" has to name. It looks four records deep. `Entry` is all that an entry of a list may be. */
type WithinOf<Answer, Depth extends unknown[] = [], Entry = unknown> = Depth["length"] extends 4
  ? never
  : Answer extends readonly (infer One)[]
    ? WithinOf<One, Depth, One>
    : Answer extends object
      ? {
          [Name in keyof Answer & string]-?: Name extends keyof Entry
            ? At<Answer[Name], `${PlusFor<Answer[Name]>}${Name}`, Depth>
            : At<Answer[Name], string extends Name ? "*" : Name, Depth>;
        }[keyof Answer & string]
      : never;

type PlusFor<Value> = [Value] extends [object]
  ? [Value] extends [readonly unknown[]]
    ? ""
    : string extends keyof Value
      ? ""
      : "+"
  : "";

type At<Value, Name extends string, Depth extends unknown[]> =
  | ([Value] extends [readonly unknown[]] ? Exclude<Name, "*"> : Extract<Name, `+${string}`>)
  | ([Value, string] extends [string, Value] ? Extract<Name, (typeof TEXTS)[number]> : never)
  | `${Name}.${WithinOf<NonNullable<Value>, [...Depth, Name]>}`;

/** Where an answer may hold a null that "nulls" doesn't let through. It looks six records deep. */
type LostIn<Value, Names, In extends string = "value", Depth extends unknown[] = []> = In extends Names
  ? never
  : Depth["length"] extends 6
    ? never
    : Value extends readonly (infer Entry)[]
      ? IfNull<Entry, Exclude<`${In}[]`, Names>> | LostIn<NonNullable<Entry>, Names, In, Depth>
      : Value extends object
        ? {
            [Name in keyof Value & string]-?:
              | IfNull<Value[Name], Exclude<Name, Names>>
              | LostIn<NonNullable<Value[Name]>, Names, Name, [...Depth, Name]>;
          }[keyof Value & string]
        : never;

type IfNull<Value, Name> = unknown extends Value ? never : null extends Value ? Name : never;
