/*
 * Tells below a line what its product would make of it, from a preview that the server gives for
 * the choice and answers in the plan. The sentence changes with the tick, from "Would become" to
 * "Becomes", and what gets lost is named just for a ticked line. Until the preview is there, the
 * sentence goes without the steps.
 */
import { useRpc } from "@/app-frame/reading/use-rpc";
import { priceWasTyped } from "@/records/line-prices";
import type { ApplyPreview } from "@/records/line-products";
import type { LineItem } from "@/records/lines";
import type { Product } from "@/records/products";
import { usePushesOn } from "@/screen-kit/page/page-top";
import type { LinePlan } from "../line-plans/line-plan";
import { LineWords } from "../line-plans/ticked-line";

interface BecomesProps {
  line: LineItem;
  product: Product;
  plan: LinePlan;
}

/** What a line becomes with its product: where its price comes from, how it is made, and what goes. */
export function Becomes({ line, product, plan }: BecomesProps) {
  const { choice: variant, answers, on = false } = plan;
  // `answers` is left out altogether when the plan has none, instead of being sent as undefined.
  const asked = { entityId: line._id, productId: product._id, variant, ...(answers && { answers }) };
  const { data } = useRpc("products:applyPreview", asked);
  usePushesOn(!!data);
  // At most three are named, to keep the warning short.
  const lost = data?.lost?.slice(0, 3) ?? [];
  return (
    <>
      <LineWords
        text={becomesWords({
          on,
          name: product.name ?? "this product",
          keepsPrice: priceWasTyped(line.attributes),
          preview: data,
        })}
        colour={on ? "text" : "muted"}
      />
      {on && lost.length > 0 && <LineWords text={`Goes with the change: ${lost.join("; ")}.`} colour="warning" />}
    </>
  );
}

interface Becoming {
  on: boolean;
  /** The product's. */
  name: string;
  keepsPrice: boolean;
  preview?: ApplyPreview;
}

/** "Becomes Banner, 3 m: priced from it, made Artwork → Print on Latex." */
function becomesWords({ on, name, keepsPrice, preview }: Becoming): string {
  const { now = [], then = [] } = preview?.steps ?? {};
  // The new steps are told when the preview is `byChart` or the line has none yet. Otherwise they
  // are left out: now "Print", then "Artwork" and "Print", without `byChart`, adds nothing to the
  // sentence.
  const steps = preview?.byChart || !now.length ? then : [];
  const price = keepsPrice ? "keeps the price typed on it" : "priced from it";
  const made = steps.length ? `, made ${steps.join(" → ")}` : "";
  return `${on ? "Becomes" : "Would become"} ${name}: ${price}${made}.`;
}
