import type { CallPath } from "@/server-calls/all-calls";
import { factsOf } from "@/server-calls/call-facts";
import { isText } from "@/server-calls/declared-facts";

/** Puts an empty list, text or record where the answer lacks one that it always has. Changes the answer in place. */
export function fillIn(path: CallPath, said: unknown): unknown {
  const { has, nothingIs } = factsOf(path);
  const answer = said ?? nothingIs;
  for (const place of has?.split(" ") ?? []) fill(answer, place.split("."));
  return answer;
}

/** @param depth Which of the names is looked for in this value. */
function fill(value: unknown, names: string[], depth = 0): void {
  if (typeof value !== "object" || value === null) return;
  if (Array.isArray(value)) {
    for (const entry of value) fill(entry, names, depth);
    return;
  }
  const record = value as Record<string, unknown>;
  const isInside = depth < names.length - 1;
  const name = names[depth] ?? "";
  if (name === "*") for (const one of Object.values(record)) fill(one, names, depth + 1);
  else if (name.startsWith("+")) {
    const own = name.slice(1);
    record[own] ??= {};
    if (isInside) fill(record[own], names, depth + 1);
  } else if (isInside) fill(record[name], names, depth + 1);
  else record[name] ??= isText(name) ? "" : [];
}
