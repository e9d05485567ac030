/*
 * Guesses which options of a product suit a line, and says for each guess what it rests on.
 * `guessFor` finds the latest other line made from the product and has `guessValue` try each
 * option against both lines. It only proposes and stores nothing.
 */
import type { ChoiceFrom, LineProductGuess } from "../../../src/records/line-products";
import type { LineAttributes } from "../../../src/records/lines";
import type { OptionValue, ProductOption } from "../../../src/records/products";
import { fold } from "../../engine/search";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import type { StoredLine } from "../lines/job-lines";
import type { Makes, StoredProduct } from "./rows";
import { hasSize, sizesOf } from "./sizes";

type Picked = [value: string, from: ChoiceFrom];

/** Chooses a product's options for a line, as far as the line tells. */
export function guessFor(line: StoredLine, product: StoredProduct, { list }: Pick<Visit, "list">): LineProductGuess {
  const { options = [], _id: productId } = product;
  const { attributes = {} } = line;
  // The most recently changed other line with this product, or undefined when there is none.
  const last = (list(entities, { kind: "item" }) as StoredLine[])
    .filter((other) => other._id !== line._id && other.attributes?.product_id === productId)
    .sort((one, other) => other.changedAt - one.changedAt)[0]?.attributes;
  // An option that no sign speaks for is left out of both `choice` and `from`.
  const guesses = options.flatMap((option): [string, Picked][] => {
    const picked = guessValue(option, product, line, last);
    return picked ? [[option.key, picked]] : [];
  });
  const { width_mm, height_mm } = attributes;
  const sizes = sizesOf(product);
  // Told only when the line has both measures and the product has sizes, none of which fits.
  const isOther = !!width_mm && !!height_mm && sizes.length > 0 && !sizes.some((size) => hasSize(size, attributes));
  return {
    lineId: line._id,
    choice: Object.fromEntries(guesses.map(([option, [value]]) => [option, value])),
    from: Object.fromEntries(guesses.map(([option, [, from]]) => [option, from])),
    answers: last?.flow_answers,
    sizeDiffers: isOther ? { width_mm, height_mm } : undefined,
  };
}

function guessValue(
  { key, values }: ProductOption,
  { _id, flow }: StoredProduct,
  { name, attributes = {} }: StoredLine,
  last?: LineAttributes,
): Picked | undefined {
  const makes = (value: string): Makes => flow?.choices?.[key]?.[value] ?? {};
  const says = (words: unknown, label: string) => typeof words === "string" && fold(words).includes(fold(label));
  // Ordered from the strongest sign to the weakest. The test that `sided` is filled matters:
  // without it, a line and a value that both say nothing about sides would count as a match.
  const signs: [ChoiceFrom, (value: OptionValue) => boolean][] = [
    ["line", (value) => attributes.product_id === _id && attributes.variant?.[key] === value.key],
    ["size", (value) => hasSize(makes(value.key), attributes)],
    ["sides", (value) => !!attributes.sided && makes(value.key).sided === attributes.sided],
    ["words", ({ label }) => says(name, label)],
    ["ai", ({ label }) => says(attributes.specification, label)],
    ["last", (value) => last?.variant?.[key] === value.key],
  ];
  // Each sign is tried on all the values before the next sign gets a turn, so a third value that
  // fits by size beats a first value that is merely named in the line.
  for (const [from, fits] of signs) {
    const value = values?.find(fits);
    if (value) return [value.key, from];
  }
  return undefined;
}
