import type { ChoiceFrom, LineProductGuess } from "@/records/line-products";
import { settle } from "@/records/product-choices";
import type { FlowAnswers, Product, ProductVariant } from "@/records/products";
import { isSameValue } from "@/screen-kit/saving/same-value";
import type { ProductNow } from "./product-now";

/** What is chosen while a line is being made a product. */
export interface LineChoice {
  variant: ProductVariant;
  answers: FlowAnswers;
  /** Where each option's value came from, while it is the server's guess. */
  from: Partial<Record<string, ChoiceFrom>>;
  /** The line's own size, when it is none of the product's. */
  sizeDiffers?: LineProductGuess["sizeDiffers"];
  /** The user has picked a value: from then on no guess changes the choice. */
  isPicked: boolean;
}

export const isProduct = ({ _id }: Product, now: ProductNow): boolean => now.id === _id;

/** The choice that the line has, when it is this product already; else each option's first value. */
export function firstChoice(product: Product, now: ProductNow): LineChoice {
  const { variant, answers = {} } = isProduct(product, now) ? now : {};
  return { variant: settle(product.options, variant), answers, from: {}, isPicked: false };
}

export const hasAnswers = ({ answers }: Pick<LineChoice, "answers">): boolean => Object.keys(answers).length > 0;

/** The server's guess may come late: it never replaces what the user has picked or answered. */
export function withGuess(choice: LineChoice, { options }: Product, guess: LineProductGuess): LineChoice {
  const answers = hasAnswers(choice) ? choice.answers : (guess.answers ?? {});
  if (choice.isPicked) return { ...choice, answers };
  const variant = settle(options, { ...choice.variant, ...guess.choice });
  return { ...choice, answers, variant, from: guess.from ?? {}, sizeDiffers: guess.sizeDiffers };
}

export const withValue = (choice: LineChoice, option: string, value: string): LineChoice => ({
  ...choice,
  variant: { ...choice.variant, [option]: value },
  from: { ...choice.from, [option]: undefined },
  isPicked: true,
});

/** The line is this product with these choices already. */
export const isAsItIs = (product: Product, now: ProductNow, choice: LineChoice): boolean =>
  isProduct(product, now) && !hasAnswers(choice) && isSameValue(settle(product.options, now.variant), choice.variant);
