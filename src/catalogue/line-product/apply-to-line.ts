import { readNow } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { showAlert } from "@/platform/alert";
import { lineAttributes } from "@/records/lines";
import type { Product } from "@/records/products";
import { lookAgain } from "@/screen-kit/saving/as-seen";
import { isSameValue } from "@/screen-kit/saving/same-value";
import { firstChoice, hasAnswers, isProduct, type LineChoice } from "./line-choice";
import { resizedInWords } from "./line-product-words";
import { type ProductNow, productNow } from "./product-now";

/** Asks what would change on a line. */
export const changesAsked = (entityId: string, { _id: productId }: Product, choice: LineChoice) => ({
  entityId,
  productId,
  variant: choice.variant,
  ...(hasAnswers(choice) && { answers: choice.answers }),
});

/** A line of this product as it is by now. Whoever changes its choices doesn't mean to make it that product again. */
async function lineNow(entityId: string, product: Product): Promise<ProductNow> {
  const line = await readNow("entities:getDetail", { entityId });
  const now = productNow(lineAttributes(line?.entity ?? {}));
  return isProduct(product, now) ? now : lookAgain(`This line isn't ${product.name} any more. Look at it again.`);
}

/**
 * Makes a line a product, and tells of boards whose approved proof no longer fits.
 *
 * @param seen What the line is, as the user has seen it.
 * @param choiceOn Gives the choices for what it is by now.
 */
export async function applyToLine(
  entityId: string,
  product: Product,
  seen: ProductNow,
  choiceOn: (line: ProductNow) => LineChoice,
): Promise<void> {
  const choice = choiceOn(isProduct(product, seen) ? await lineNow(entityId, product) : seen);
  const { variant, answers } = choice;
  const asked = {
    entityId,
    productId: product._id,
    ...(Object.keys(variant).length && { variant }),
    ...(hasAnswers(choice) && { answers }),
  };
  const applied = await save("products:applyToLine", asked).catch(
    didItLand("entities:getDetail", { entityId }, ({ entity }) => {
      const now = productNow(lineAttributes(entity));
      const there = firstChoice(product, now);
      return isProduct(product, now) && isSameValue([there.variant, there.answers], [variant, answers]);
    }),
  );
  if (applied?.resized?.length) showAlert(...resizedInWords(applied.resized));
}
