import type { ApplyPreview, ResizedPart } from "@/records/line-products";
import { isSameValue } from "@/screen-kit/saving/same-value";
import type { ProductNow } from "./product-now";

/** "Corflute sign (900 × 600 mm)". */
export const withLabel = (name: string, label?: string): string => (label ? `${name} (${label})` : name);

/** Stands over the list of products, for a line that is one already. */
export const nowWords = (line = "This line", { name = "a product", label }: ProductNow): string =>
  `${line} is ${withLabel(name, label)}. Pick it again for another size or sides, or pick another product.`;

/** What putting a product on a line changes, a sentence at a time. */
export function changesInWords(line: string, product: string, { steps, parts }: Partial<ApplyPreview>): string[] {
  const { now = [], then = [] } = steps ?? {};
  const { coming = [], going = [] } = parts ?? {};
  const list = (names: string[]) => names.join(", ") || "none";
  return [
    `${line ? `“${line}”` : "The line"} keeps its name, how many, and the size measured for this job, and takes ${product}'s material, sides and steps.`,
    ...(isSameValue(now, then) ? [] : [`Steps now: ${list(now)}\nSteps then: ${list(then)}`]),
    ...(coming.length ? [`Parts added: ${list(coming)}`] : []),
    ...(going.length ? [`Parts taken off: ${list(going)}`] : []),
    "A price someone typed stays. Otherwise the price is worked out again.",
  ];
}

/** Boards whose approved proof no longer fits: the title of an alert, and what it says. */
export function resizedInWords(resized: ResizedPart[]): [title: string, message: string] {
  const [first] = resized;
  return [
    resized.length === 1 && first ? `${first.part} is now ${first.to}` : `${resized.length} boards changed size`,
    [
      ...resized.map(({ part, from }) => `${part}: approved proof was for ${from}`),
      "",
      "Make a new print file and send it to the customer again.",
    ].join("\n"),
  ];
}
