import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { showAlert } from "@/platform/alert";
import { lineAttributes } from "@/records/lines";
import type { Product } from "@/records/products";
import { isSameValue } from "@/screen-kit/saving/same-value";
import { firstChoice, hasAnswers, isProduct, type LineChoice } from "./line-choice";
import { resizedInWords } from "./line-product-words";
import { productNow } from "./product-now";

/** Asks what would change on a line. */
export const changesAsked = (entityId: string, { _id: productId }: Product, choice: LineChoice) => ({
  entityId,
  productId,
  variant: choice.variant,
  ...(hasAnswers(choice) && { answers: choice.answers }),
});

/** Makes a line a product, and tells of boards whose approved proof no longer fits. */
export async function applyToLine(entityId: string, product: Product, choice: LineChoice): Promise<void> {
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
