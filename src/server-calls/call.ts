import type { AsItCame } from "@/records/as-it-came";
import { isNumber } from "@/records/attributes";
import type { SettledNotice } from "@/records/settled-notice";

/**
 * How a call to the business's server is declared. A declaration is a value: the sample server refuses
 * what it doesn't name, and the app takes its types from it. What the app has to know of a call while it runs stands in `CALL_FACTS`.
 */

/** Tells whether a value may stand as an argument. */
export type Check<T> = (value: unknown) => value is T;

/** An argument that may be left out. */
interface Optional<T> {
  readonly optional: Check<T>;
}

// biome-ignore lint/suspicious/noExplicitAny: any check fits here; its own type is read from the declaration
export type ArgChecks = Record<string, Check<any> | Optional<any>>;

type Plain<T> = { [K in keyof T]: T[K] } & {};

type ArgsFrom<Checks> = Plain<
  {
    [K in keyof Checks as Checks[K] extends Check<unknown> ? K : never]: Checks[K] extends Check<infer T> ? T : never;
  } & {
    [K in keyof Checks as Checks[K] extends Optional<unknown> ? K : never]?: Checks[K] extends Optional<infer T>
      ? T
      : never;
  }
>;

export type CallKind = "query" | "mutation";

/** What goes out for a call. */
export interface RpcRequest {
  kind: CallKind;
  path: string;
  args: object;
}

/** What comes back: the answer, or what went wrong in the server's words. */
export interface RpcReply {
  value?: unknown;
  error?: string;
  /** A job that the change has settled. */
  settled?: SettledNotice;
}

export interface ServerCall<Kind extends CallKind = CallKind, Args = unknown, Answer = unknown> {
  readonly kind: Kind;
  readonly args: ArgChecks;
  /** Never there at run time: it carries the types. */
  readonly types?: { args: Args; answer: Answer };
}

/** Names what a call answers; a call declared without it answers nothing. */
export const answers = <Answer>(): { answer?: Answer } => ({});

/** A read. */
export const query = <Checks extends ArgChecks, Answer>(
  args: Checks,
  _answer: { answer?: Answer },
): ServerCall<"query", ArgsFrom<Checks>, Answer> => ({ kind: "query", args });

/** A write. */
export const mutation = <Checks extends ArgChecks, Answer = void>(
  args: Checks,
  _answer?: { answer?: Answer },
): ServerCall<"mutation", ArgsFrom<Checks>, Answer> => ({ kind: "mutation", args });

export const optional = <T>(check: Check<T>): Optional<T> => ({ optional: check });

/** An argument that may also be null, which clears the value on the server. */
export const nullable =
  <T>(check: Check<T>): Check<T | null> =>
  (value): value is T | null =>
    value === null || check(value);

export const text: Check<string> = (value) => typeof value === "string";
export const number: Check<number> = isNumber;
export const flag: Check<boolean> = (value) => typeof value === "boolean";

export const listOf =
  <T>(check: Check<T>): Check<T[]> =>
  (value): value is T[] =>
    Array.isArray(value) && value.every(check);

export const oneOf =
  <const T extends string>(...words: T[]): Check<T> =>
  (value): value is T =>
    words.includes(value as T);

/**
 * A record that was read and goes back as it came. Its type says so, and then `CALL_FACTS` has to let the nulls through
 * wherever such a record is read.
 */
export const asItCame = <T extends object>(
  ..._type: AsItCame<T> extends T ? [] : ["Its type is no `AsItCame`"]
): Check<T> => record<T>();

/** A record whose members the server checks for itself. */
export const record =
  <T extends object>(): Check<T> =>
  (value): value is T =>
    typeof value === "object" && value !== null && !Array.isArray(value);
