import type { LayoutSuggestion } from "../../../src/records/paper-layouts";

const FIELDS: [wanted: RegExp, field: string, name: string][] = [
  [/customer|client/i, "customer", "customer"],
  [/address|freight|deliver/i, "address", "address"],
  [/lines|items/i, "lines", "job's lines"],
  [/number|code/i, "number", "job's number"],
];

/** The sample server has no model: it adds a field or quoted words, and says so of everything else. */
export function suggestion(ask: string, html: string): LayoutSuggestion {
  const [, quoted] = /["“]([^"”]+)["”]/.exec(ask) ?? [];
  const [, field, name] = FIELDS.find(([wanted]) => wanted.test(ask)) ?? [];
  if (quoted) return { changed: true, html: `${html}\n<p>${quoted}</p>`, summary: `“${quoted}” stands at the end.` };
  if (field) return { changed: true, html: `${html}\n<p>{{${field}}}</p>`, summary: `The ${name} stands at the end.` };
  return { changed: false, html, summary: "Say which words or which part of the job should be on it." };
}
