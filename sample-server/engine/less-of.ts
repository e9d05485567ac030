/** Stands on whatever a role sees less of than is kept, and goes with each copy that is made by spreading. */
const LESS = Symbol("less than is kept");

type Members = Record<string | typeof LESS, unknown>;

const isObject = (value: unknown): value is Members => typeof value === "object" && value !== null;

/** Marks, down to its smallest parts, what isn't the kept record itself. */
export function marked<T>(seen: T, kept: unknown): T {
  if (seen === kept || !isObject(seen)) return seen;
  const members = isObject(kept) ? kept : ({} as Members);
  if (Array.isArray(seen)) return seen.map((one, index) => marked(one, members[index])) as T;
  const copy: Members = { [LESS]: true };
  for (const [name, value] of Object.entries(seen)) copy[name] = marked(value, members[name]);
  return copy as T;
}

/** Whether anything of this was read with the eyes of a role. */
export const isLess = (value: unknown): boolean =>
  isObject(value) && (LESS in value || Object.values(value).some(isLess));
