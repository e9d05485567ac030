import { amount, amountToSend } from "@/records/amount";
import type { LineAttributes } from "@/records/lines";
import { attributesOf, pricedFromMaterial } from "@/records/material-picks";
import type { RoleAccess } from "@/records/role-pages";
import { areaOf, type LineForm } from "./line-form";

/** What goes to the server of a line that is there. */
export interface TypedChanges {
  form: LineForm;
  /** What was changed here. */
  changed: readonly (keyof LineForm)[];
}

/** The same with what its new price has to go by. */
export interface LineChanges extends TypedChanges {
  /** The line as the server has it. */
  now: LineAttributes;
  /** The line as it was when its price was last known to fit it. */
  priced: LineAttributes;
}

/** Whose save it is. */
export interface LineSaver extends Pick<RoleAccess, "field" | "prices"> {
  isPart: boolean;
}

/** The price fields stand on lines alone, for those who see prices. */
export const mayPrice = ({ field, prices, isPart }: LineSaver): boolean => !isPart && prices && field("unit_price");

const NUMBERS = ["quantity", "width", "height", "unitPrice", "rate"] as const;

/** Refuses a slip before anything is sent: "1,5" must not clear a width. */
export function checkNumbers({ form, changed }: TypedChanges): void {
  for (const name of NUMBERS) if (changed.includes(name) && isOnForm(name, form)) amountToSend(form[name]);
}

const isOnForm = (name: (typeof NUMBERS)[number], form: LineForm) => name !== "rate" || areaOf(form) !== undefined;

/** Which of the two prices was typed; a rate makes the unit price follow. */
function typedPrice({ form, changed }: TypedChanges, saver: LineSaver): "rate" | "unit_price" | undefined {
  if (!mayPrice(saver)) return undefined;
  if (changed.includes("rate") && isOnForm("rate", form) && amount(form.rate) !== undefined) return "rate";
  return changed.includes("unitPrice") ? "unit_price" : undefined;
}

const orNull = (text: string) => amountToSend(text) ?? null;

const FIELDS = [
  { name: "quantity", key: "quantity", read: orNull },
  { name: "width", key: "width_mm", read: orNull },
  { name: "height", key: "height_mm", read: orNull },
  { name: "specification", key: "specification", read: (text: string) => text.trim() || null },
] as const;

/** The attributes that go to the server. What wasn't changed here stays out: a colleague may have changed it meanwhile. */
export function attributesToSave(changes: TypedChanges, saver: LineSaver): Record<string, unknown> {
  const { form, changed } = changes;
  const price = typedPrice(changes, saver);
  return {
    ...Object.fromEntries(
      FIELDS.filter(({ name }) => changed.includes(name)).map(({ name, key, read }) => [key, read(form[name])]),
    ),
    ...(changed.includes("sided") && { sided: form.sided || null }),
    ...(changed.includes("material") && attributesOf(form.material)),
    ...(price === "rate" && { rate: orNull(form.rate) }),
    ...(price === "unit_price" && { unit_price: orNull(form.unitPrice) }),
  };
}

/**
 * How a line gets its price after a save: from the rate or the unit price that was typed, worked out anew, from the unit
 * price that it has, or from its material because it had none.
 */
export type Pricing = "part" | "rate" | "typed" | "anew" | "unit" | "auto";

export function pricingAfter(changes: LineChanges, saver: LineSaver): Pricing | undefined {
  if (!saver.prices) return undefined;
  const { quantity, size, material } = whatChanged(changes);
  if (saver.isPart) return quantity || size || material ? "part" : undefined;

  const price = typedPrice(changes, saver);
  if (price) return price === "rate" ? "rate" : "typed";
  const { line_total, unit_price } = changes.priced;
  if (size || (pricedFromMaterial(changes.priced) && (quantity || material))) return "anew";
  if (quantity) return "unit";
  return material && line_total == null && unit_price == null ? "auto" : undefined;
}

/** What counts for the price. */
export const whatChanged = ({ form, changed }: TypedChanges) => ({
  quantity: changed.includes("quantity"),
  size: changed.includes("width") || changed.includes("height"),
  /** Free words have no price. */
  material: changed.includes("material") && form.material.typeId !== null,
});
