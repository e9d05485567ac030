import { keepPreviousData } from "@tanstack/react-query";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { STANDARD } from "@/records/price-levels";
import type { Product } from "@/records/products";
import { money } from "@/screen-kit/words";
import { levelNow } from "./price-level";
import { isPriceKnown, type ProductForm, priceAsked } from "./product-form";

/** What the server says that a product comes to as it is filled in: its name, its price, how it is made. */
export function useWhatItMakes(product: Product, jobId: string, form: ProductForm) {
  const { _id: productId, priceVariants = [] } = product;
  const seesPrices = useRpc("pricing:mayISee").data === true;
  const forJob = useRpc("priceVariants:forJob", seesPrices && priceVariants.length ? { jobId } : null);
  const parties = forJob.isError ? [] : forJob.data?.parties;
  const level = seesPrices && priceVariants.length ? levelNow(product, parties, form.level).key : undefined;
  const priceVariantId = level === STANDARD ? null : level;

  const asked = { productId, variant: form.choice, answers: form.answers };
  const { data: made } = useRpc("products:questions", asked, { placeholderData: keepPreviousData });

  const { data: live, isPlaceholderData: isOutdated } = useRpc(
    "products:priceToAdd",
    priceAsked(form, { productId, jobId, priceVariantId }),
    { placeholderData: keepPreviousData },
  );
  const total = isPriceKnown(form, product) ? live?.total : undefined;
  const { questions = [], madeAs = [] } = made ?? {};
  const notKnown = madeAs.length ? "From what it's made of" : "From the rate card";
  const name = form.name ?? live?.lineName ?? product.name ?? "";
  return {
    seesPrices,
    parties,
    priceVariantId,
    made: madeAs.length ? { questions, madeAs } : undefined,
    asksHowMade: madeAs.length > 0 || questions.length > 0,
    name,
    /** What goes out. A name for what isn't chosen any more doesn't: then the server gives one. */
    ownName: form.name === undefined && isOutdated ? "" : name,
    pricePlaceholder: money(total, true) || notKnown,
  };
}
