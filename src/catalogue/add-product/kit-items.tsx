/*
 * Shows a kit's items as boxes to tick, with how many of each the sets come to. The items come
 * from the product and the present choice, while the form remembers just the keys of those left
 * off. An item is therefore included until somebody unticks it.
 */
import { amount } from "@/records/amount";
import { resolve } from "@/records/product-choices";
import type { KitItem } from "@/records/products";
import { toggled } from "@/records/toggled";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { money, size } from "@/screen-kit/words";
import { inDigits } from "@/words/counted";
import { joined } from "@/words/joined";
import { Choice } from "../product-choice/choice";
import type { FormPart } from "./use-product-form";

/** The items of a kit, each a line of its own on the job unless it is left off. */
export function KitItems({ product, form, change, seesPrices }: FormPart & { seesPrices: boolean }) {
  // Counts as one set while the field gives no number, so the rows still show quantities.
  const sets = amount(form.quantity) ?? 1;
  // The same tap leaves an item off and puts it back.
  const flip = (key: string) => change((now) => ({ ...now, leftOut: toggled(now.leftOut, key) }));
  return (
    <Section title="Items in the kit">
      <Rows>
        {resolve(product, form.choice).items.map((item) => (
          <Choice
            key={item.key}
            square
            title={item.name}
            subtitle={aboutItem(item, sets, seesPrices)}
            rightLabel={form.leftOut.includes(item.key) ? "Left off" : "Included"}
            on={!form.leftOut.includes(item.key)}
            onPress={() => flip(item.key)}
          />
        ))}
      </Rows>
    </Section>
  );
}

/** "× 2 · Printed skin 3000 × 2250 mm, Pop-up frame · $890.00". */
function aboutItem({ quantity, parts, price }: KitItem, sets: number, seesPrices: boolean): string {
  // An item may have no parts; its row then goes without them.
  const partsWords = (parts ?? []).map(({ name, width_mm, height_mm }) =>
    joined([name, size(width_mm, height_mm)], " "),
  );
  // Ten to a set and 2 sets give “× 20”; an item without a quantity counts as one to a set. The
  // price is the item's own and isn't multiplied by the sets.
  return joined([`× ${inDigits((quantity ?? 1) * sets)}`, partsWords.join(", "), seesPrices && money(price, true)]);
}
