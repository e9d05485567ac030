/*
 * Words a part for a list: its code and name as the title, with count, size and material below.
 */
import { str } from "@/records/attributes";
import { type LineItem, lineAttributes, lineCode, lineNumber } from "@/records/lines";
import { size } from "@/screen-kit/words";
import { inDigits } from "@/words/counted";
import { joined } from "@/words/joined";

/** A part as its line lists it: "2 × 900 × 600 mm · ACM 3mm". */
export function partWords(part: LineItem): { title: string; subtitle: string } {
  const attributes = lineAttributes(part);
  const { quantity, width_mm, height_mm, material } = attributes;
  // A quantity that gives no number counts as one, and one goes unsaid: 2 puts "2 ×" in front, 1
  // puts nothing.
  const count = lineNumber(quantity) ?? 1;
  const made = joined([size(width_mm, height_mm), str(material)]);
  return {
    title: joined([lineCode(attributes), part.name], "  "),
    subtitle: joined([count > 1 && `${inDigits(count)} ×`, made], " ") || "No size yet",
  };
}
