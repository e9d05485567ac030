/*
 * Joins the built-in types of date and the business's own into `DATE_TYPES`, against which types
 * are checked and from which labels come. `typeOf` searches it by key, so a date without a type
 * relies on an entry whose key equals its kind.
 */
import { BUILT_IN_TYPES, type JobDateKind, type JobDateType } from "../../../src/records/job-dates";

type OwnType = Omit<JobDateType, "builtIn" | "offered"> & { offered?: boolean };

/** What the business has added to the built-in types. */
const OWN_TYPES: OwnType[] = [
  { key: "due", kind: "ready_by", label: "Due", hint: "When we promised it", icon: "flag", colour: "rose" },
  {
    key: "crane",
    kind: "install",
    label: "Crane day",
    hint: "The crane is booked and the street is closed",
    icon: "building",
    colour: "indigo",
  },
  {
    key: "extra",
    kind: "install",
    label: "Extra install day",
    hint: "For lines that go up on another day than the rest",
    icon: "hammer",
    colour: "sky",
    offered: false,
  },
  {
    key: "measure",
    kind: "event",
    label: "Site measure",
    hint: "Somebody goes there and measures up",
    icon: "pin",
    colour: "slate",
  },
  {
    key: "council",
    kind: "event",
    label: "Council inspection",
    hint: "Not needed any more",
    icon: "document",
    colour: "slate",
    offered: false,
  },
];

/**
 * `offered` stands before the spread, so an entry can override it: "crane" gets true, "extra"
 * keeps false. `builtIn` stands after it and can't be overridden.
 */
export const DATE_TYPES: JobDateType[] = [
  ...BUILT_IN_TYPES,
  ...OWN_TYPES.map((type) => ({ offered: true, ...type, builtIn: false })),
];

/** The type of a date: its own, else that of its kind. */
export function typeOf({ kind, type }: { kind: JobDateKind; type?: string }): JobDateType {
  // An install with type "crane" gives "Crane day"; without a type, the key searched for is
  // "install".
  const found = DATE_TYPES.find(({ key }) => key === (type ?? kind));
  if (!found) throw new Error(`There is no type of date "${type}".`);
  return found;
}
