import { keepPreviousData } from "@tanstack/react-query";
import { useRpc } from "@/app-frame/use-rpc";
import { STANDARD } from "@/records/price-levels";
import { nameOnJob, resolve } from "@/records/product-choices";
import type { Product } from "@/records/products";
import { useTypingPause } from "@/screen-kit/use-typing-pause";
import { money } from "@/screen-kit/words";
import { levelNow } from "./price-level";
import { isPriceKnown, type ProductForm, priceAsked } from "./product-form";

/** An answer that takes longer than this is waited for in words. */
const SLOW = 400;
const WORKING = "Working it out…";

/** What the server says that a product comes to as it is filled in: its name, its price, how it is made. */
export function useWhatItMakes(product: Product, jobId: string, form: ProductForm) {
  const { _id: productId, name, options, priceVariants = [] } = product;
  const seesPrices = useRpc("pricing:mayISee").data === true;
  const forJob = useRpc("priceVariants:forJob", seesPrices && priceVariants.length ? { jobId } : null);
  const parties = forJob.isError ? [] : forJob.data?.parties;
  const level = seesPrices && priceVariants.length ? levelNow(product, parties, form.level).key : undefined;
  const priceVariantId = level === STANDARD ? null : level;

  const asked = { productId, variant: form.choice, answers: form.answers };
  const { data: made, isPending: isMadePending } = useRpc("products:questions", asked, {
    placeholderData: keepPreviousData,
  });

  const live = useRpc("products:priceToAdd", priceAsked(form, { productId, jobId, priceVariantId }), {
    placeholderData: keepPreviousData,
  });
  const isSlow = !!useTypingPause(live.isFetching && live.isPlaceholderData ? "slow" : "", SLOW);
  const total = isPriceKnown(form, product) ? live.data?.total : undefined;
  const { questions = [], madeAs = [] } = made ?? {};
  const notKnown = isMadePending ? WORKING : madeAs.length ? "From what it's made of" : "From the rate card";
  return {
    seesPrices,
    parties,
    priceVariantId,
    made: madeAs.length ? { questions, madeAs } : undefined,
    asksHowMade: madeAs.length > 0 || questions.length > 0,
    // While a new name is on its way, the last one says what isn't chosen any more.
    name:
      form.name ??
      (live.isPlaceholderData ? undefined : live.data?.lineName) ??
      nameOnJob(name, resolve({ _id: productId, name, options }, form.choice).label),
    pricePlaceholder: isSlow || live.isPending ? WORKING : money(total, true) || notKnown,
  };
}
