import { str } from "@/records/attributes";
import { type LineItem, lineAttributes, lineCode, lineNumber } from "@/records/lines";
import { size } from "@/screen-kit/words";

/** A part as its line lists it: "2 × 900 × 600 mm · ACM 3mm". */
export function partWords(part: LineItem): { title: string; subtitle: string } {
  const attributes = lineAttributes(part);
  const { quantity, width_mm, height_mm, material } = attributes;
  const count = lineNumber(quantity) ?? 1;
  const made = [size(width_mm, height_mm), str(material)].filter(Boolean).join(" · ");
  return {
    title: [lineCode(attributes), part.name].filter(Boolean).join("  "),
    subtitle: [count > 1 && `${count} ×`, made].filter(Boolean).join(" ") || "No size yet",
  };
}
