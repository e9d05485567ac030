import { BUILT_IN_TYPES, type JobDateType, KIND_WORDS } from "@/records/job-dates";

/** One of the business's own may lack its words. */
type SentType = Omit<JobDateType, "label" | "hint"> & { label?: string; hint?: string };

/** The types of date that a business has; the built-in ones as long as the server names none. */
export const typesOf = (reply?: { types?: SentType[] } | null): JobDateType[] =>
  reply?.types?.length ? reply.types.map(withWords) : BUILT_IN_TYPES;

const withWords = (type: SentType): JobDateType => ({
  ...type,
  label: type.label ?? KIND_WORDS[type.kind]?.label ?? "Date",
  hint: type.hint ?? "",
});

interface Typed {
  kind: string;
  /** On a job's date. */
  typeKey?: string;
  /** On a date for a job that is still to be made. */
  type?: string;
}

/** The type of a date: its own, else that of its kind. */
export function typeFor({ kind, typeKey, type }: Typed, types: JobDateType[]): JobDateType | undefined {
  const withKey = (wanted: string | undefined, among: JobDateType[]) => among.find(({ key }) => key === wanted);
  return withKey(typeKey ?? type, types) ?? withKey(kind, types) ?? withKey(kind, BUILT_IN_TYPES);
}
