import type { CallPath } from "@/server-calls/all-calls";
import { ALWAYS_THERE, isText } from "@/server-calls/always-there";

/** Puts an empty list or text where a record of the answer lacks one that it always has. Changes the answer in place. */
export function fillIn<Answer>(path: CallPath, answer: Answer): Answer {
  const places = path in ALWAYS_THERE ? ALWAYS_THERE[path as keyof typeof ALWAYS_THERE].split(" ") : [];
  for (const place of places) fill(answer, place.split("."));
  return answer;
}

function fill(value: unknown, [name = "", ...inside]: string[]): void {
  if (Array.isArray(value)) for (const entry of value) fill(entry, [name, ...inside]);
  else if (typeof value === "object" && value !== null) {
    const record = value as Record<string, unknown>;
    if (name === "*") for (const one of Object.values(record)) fill(one, inside);
    else if (inside.length) fill(record[name], inside);
    else record[name] ??= isText(name) ? "" : [];
  }
}
