import { useState } from "react";
import type { LineItem } from "@/records/lines";
import type { Product } from "@/records/products";
import { isKit } from "@/records/products";
import { Button } from "@/screen-kit/button";
import { Hint } from "@/screen-kit/hint";
import { Page } from "@/screen-kit/page/page";
import { Rows } from "@/screen-kit/rows";
import { useFormScreen } from "@/screen-kit/saving/use-form-screen";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { counted } from "@/words/counted";
import { productOf, toApply } from "../line-plans/line-plan";
import { LinesOrProducts } from "../line-plans/lines-or-products";
import { useLinePlans } from "../line-plans/use-line-plans";
import { fillLines } from "./fill-lines";
import { LineToFill } from "./line-to-fill";
import { startPlans, type toFillIn } from "./to-fill-in";
import { useMatching } from "./use-matching";
import { usePriceTicks } from "./use-price-ticks";
import { WaitingPrice } from "./waiting-price";

interface ReviewLinesProps {
  jobId: string;
  products: Product[];
  /** What there is to fill in. It is taken once, so that nothing moves while somebody goes through it. */
  open: () => ReturnType<typeof toFillIn>;
}

/** What each line would become. Nothing changes until the user says so. */
export function ReviewLines({ jobId, products, open }: ReviewLinesProps) {
  const [{ lines, prices }] = useState(open);
  const fill = useLinePlans(() => startPlans(lines, products));
  const { plans, isGuessing, isTouched, pick } = fill;
  const isMatching = useMatching(lines, fill);
  const ticks = usePriceTicks(prices);
  const [picking, setPicking] = useState<LineItem>();

  const wanted = lines.flatMap((line) => (plans[line._id]?.on ? toApply(line, plans[line._id], products) : []));
  const count = wanted.length + ticks.ticked.length;
  const stopPicking = () => setPicking(undefined);
  const form = useFormScreen({
    changed: isTouched || ticks.isTouched,
    save: () => fillLines(jobId, { lines: wanted, prices: ticks.ticked, shown: lines }),
    back: picking && stopPicking,
  });

  const take = (product: Product) => {
    if (!picking) return;
    stopPicking();
    pick(product, [picking._id], { on: !isKit(product), guess: true });
  };
  if (!lines.length && !prices.length)
    return (
      <Empty
        icon="checkmark-circle-outline"
        title="Nothing to fill in"
        body="Every line has a product, or Zovri has nothing to suggest for it."
      />
    );
  const standing = isMatching ? "matching…" : `${wanted.length} of ${lines.length} ticked`;
  return (
    <LinesOrProducts
      title="Fill in these lines"
      picking={picking && `Product for ${picking.name ?? "this line"}`}
      products={products}
      onPick={take}
      onBack={stopPicking}
    >
      <Page>
        <Hint>
          Each ticked line becomes the product under it and takes its price, steps and material from it. A price someone
          typed stays. Untick anything that's wrong, or pick another product. Nothing changes until you press Use.
        </Hint>
        {lines.length > 0 && (
          <Section title={`Which product each line becomes · ${standing}`}>
            <Rows>
              {lines.map((line) => (
                <LineToFill
                  key={line._id}
                  line={line}
                  plan={plans[line._id]}
                  product={productOf(plans[line._id], products)}
                  isMatching={isMatching}
                  onPick={() => setPicking(line)}
                  fill={fill}
                />
              ))}
            </Rows>
          </Section>
        )}
        {prices.length > 0 && (
          <Section title="Prices · AI prices thinks these should be different">
            <Rows>
              {prices.map((price) => (
                <WaitingPrice
                  key={price.id}
                  price={price}
                  on={ticks.ticked.includes(price)}
                  isKept={ticks.isKept(price)}
                  onFlip={() => ticks.flip(price)}
                  onKept={() => ticks.keep(price)}
                />
              ))}
            </Rows>
          </Section>
        )}
        <Button
          label={`Use on ${counted(count, "line")}`}
          disabled={!count || isMatching || isGuessing}
          busy={form.busy}
          onPress={form.save}
        />
      </Page>
    </LinesOrProducts>
  );
}
