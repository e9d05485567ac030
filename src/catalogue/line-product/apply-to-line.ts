import { didItLandOn } from "@/app-frame/did-it-land";
import { queryCache } from "@/app-frame/query-cache";
import { save } from "@/app-frame/save";
import { readKey, readNow } from "@/app-frame/use-rpc";
import { showAlert } from "@/platform/alert";
import { lineAttributes } from "@/records/lines";
import type { Product } from "@/records/products";
import { checkAsSeen } from "@/screen-kit/as-seen";
import { isSameValue } from "@/screen-kit/same-value";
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

/** Refuses what would change a line otherwise than the user was shown: a colleague may have finished a step since. */
async function checkChanges(asked: ReturnType<typeof changesAsked>): Promise<void> {
  const shown = queryCache.getQueryData(readKey("products:applyPreview", asked));
  if (!shown) return;
  await checkAsSeen(
    readNow("products:applyPreview", asked),
    (now) => isSameValue(now, shown),
    "The line has changed meanwhile. Look at it again.",
  );
}

/** Makes a line a product, and tells of boards whose approved proof no longer fits. */
export async function applyToLine(entityId: string, product: Product, choice: LineChoice): Promise<void> {
  await checkChanges(changesAsked(entityId, product, choice));
  const { variant, answers } = choice;
  const asked = {
    entityId,
    productId: product._id,
    ...(Object.keys(variant).length && { variant }),
    ...(hasAnswers(choice) && { answers }),
  };
  const applied = await save("products:applyToLine", asked).catch(
    didItLandOn(entityId, ({ entity }) => {
      const now = productNow(lineAttributes(entity));
      const there = firstChoice(product, now);
      return isProduct(product, now) && isSameValue([there.variant, there.answers], [variant, answers]);
    }),
  );
  if (applied?.resized?.length) showAlert(...resizedInWords(applied.resized));
}
