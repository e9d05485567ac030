import { amount } from "@/records/amount";
import { str } from "@/records/attributes";
import {
  isSided,
  type LineAttributes,
  type LineItem,
  lineAttributes,
  lineCode,
  RATE_SOURCES,
  type Sided,
} from "@/records/lines";
import { type MaterialPick, NO_MATERIAL, pickOf, samePick } from "@/records/material-picks";

/** What stands on the form of a line or part: texts as they are typed. */
export interface LineForm {
  name: string;
  /** Its ID. */
  code: string;
  quantity: string;
  width: string;
  height: string;
  specification: string;
  unitPrice: string;
  /** Dollars a square metre. */
  rate: string;
  /** Empty for not said. */
  sided: Sided | "";
  material: MaterialPick;
}

export const NEW_LINE: LineForm = {
  name: "",
  code: "",
  quantity: "1",
  width: "",
  height: "",
  specification: "",
  unitPrice: "",
  rate: "",
  sided: "",
  material: NO_MATERIAL,
};

export function formOf(line: LineItem): LineForm {
  const attributes = lineAttributes(line);
  const { quantity, width_mm, height_mm, specification, unit_price, sided } = attributes;
  return {
    name: line.name ?? "",
    code: lineCode(attributes) ?? "",
    quantity: str(quantity) ?? "",
    width: str(width_mm) ?? "",
    height: str(height_mm) ?? "",
    specification: str(specification) ?? "",
    unitPrice: str(unit_price) ?? "",
    rate: rateOf(attributes),
    sided: isSided(sided) ? sided : "",
    material: pickOf(attributes),
  };
}

const rateOf = ({ basis, price_source = "", rate }: LineAttributes): string =>
  (basis === "sqm" && RATE_SOURCES.includes(price_source) && str(rate)) || "";

/** Square metres of one piece; nothing while a side is missing. */
export function areaOf({ width, height }: Pick<LineForm, "width" | "height">): number | undefined {
  const [wide, high] = [amount(width), amount(height)];
  return wide && high ? (wide / 1000) * (high / 1000) : undefined;
}

/** Picking what a line is made of already changes nothing, however its options are written there. */
export const withMaterial = ({ material }: LineForm, pick: MaterialPick): Pick<LineForm, "material"> => ({
  material: samePick(material, pick) ? material : pick,
});

/** A line that is added from a material is called after it, until the user gives it a name of its own. */
export const madeOf = ({ name, material }: LineForm, pick: MaterialPick): Partial<LineForm> => ({
  material: pick,
  ...((!name.trim() || name === material.text) && { name: pick.text ?? "" }),
});

export function checkName({ name }: LineForm): void {
  if (!name.trim()) throw new Error('What is it? e.g. "Shopfront sign".');
}
