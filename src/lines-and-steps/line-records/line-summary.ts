/*
 * Turns a line's attributes into a few short phrases for display. Values are first read as numbers
 * or text, then joined, and a phrase that ends up empty becomes undefined, so a caller can simply
 * test for it. The field check decides by key what a role gets to read, and without one every key
 * passes.
 */
import { num, str } from "@/records/attributes";
import { isSided, type LineAttributes, type LineItem, lineAttributes, lineCode, SIDED_WORDS } from "@/records/lines";
import { size } from "@/screen-kit/words";
import { counted, inDigits } from "@/words/counted";
import { joined } from "@/words/joined";

/** The words of one line. Whatever it doesn't say, or the role doesn't see, is missing. */
interface LineSummary {
  /** Its ID. */
  code?: string;
  /** How many, the size, the material, the sides: "3 × 900 × 600 mm · ACM 3mm · Single sided". */
  what?: string;
  description?: string;
  /** "Fixing: standoffs · Finish: matt". */
  fitting?: string;
}

type SeesField = (field: string) => boolean;

export function lineSummary(line: LineItem, field: SeesField = () => true): LineSummary {
  const attributes = lineAttributes(line);
  // Asks the check by key but takes the value separately, since what is shown may be derived from
  // the attribute, such as the words for its sides.
  const seen = <Value>(key: string, value: Value) => (field(key) ? value : undefined);
  const labelled = (label: string, key: string) => {
    const words = seen(key, str(attributes[key]));
    return words && `${label}: ${words}`;
  };
  const { sided, panel_count } = attributes;
  // Both a missing count and 0 drop out below, so "0 panels" is never shown.
  const panels = seen("panel_count", num(panel_count));
  return {
    code: lineCode(attributes),
    what:
      joined([
        countAndSize(attributes, field),
        isSided(sided) && seen("sided", SIDED_WORDS[sided]),
        !!panels && counted(panels, "panel"),
      ]) || undefined,
    description: seen("description", str(attributes.specification)?.trim()),
    fitting:
      joined([
        labelled("Fixing", "attach_method"),
        labelled("Finish", "finish"),
        labelled("Colour", "colour"),
        productWords(line.name, attributes),
      ]) || undefined,
  };
}

/**
 * Puts the count before the rest: 3 with 900 × 600 mm gives "3 × 900 × 600 mm", while 3 with no
 * size or material gives "Qty 3".
 */
function countAndSize(attributes: LineAttributes, field: SeesField): string | undefined {
  const { quantity, width_mm, height_mm, depth_mm, size_caption, material } = attributes;
  const count = field("quantity") && num(quantity);
  // Needs both width and height to be visible, as the size is one phrase. The caption steps in
  // only when the measurements give no words.
  const sizeWords =
    field("width") && field("height") && (size(num(width_mm), num(height_mm), num(depth_mm)) || str(size_caption));
  const rest = joined([sizeWords, field("material") && str(material)]);
  if (!count) return rest;
  return rest ? `${inDigits(count)} × ${rest}` : `Qty ${inDigits(count)}`;
}

/** "Lightbox (Large · Double sided)". */
export function productOf({ product_name, variant_label }: LineAttributes): string | undefined {
  // A variant without a product name gives nothing, because the label means little by itself.
  const name = str(product_name);
  return name && variant_label ? `${name} (${variant_label})` : name;
}

/** A line that is called after its product needn't name it again. */
function productWords(name: string, attributes: LineAttributes): string | undefined {
  const product = productOf(attributes);
  // Without a product name this compares with the word "undefined", which does no harm: product is
  // then empty and nothing is returned either way.
  const isNamed = name?.toLowerCase().includes(String(attributes.product_name).toLowerCase());
  return product && !isNamed ? `Product: ${product}` : undefined;
}
