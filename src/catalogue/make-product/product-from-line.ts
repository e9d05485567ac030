import type { MadeFromLine, ProductFromLine } from "@/records/line-products";
import { money } from "@/screen-kit/words";
import { counted, inDigits } from "@/words/counted";
import { joined } from "@/words/joined";

/** One thing that the product can keep of the line. */
interface Fact {
  key: string;
  label: string;
  value: string;
}

/** What there is to keep, in the order shown. */
export function factsOf(line: ProductFromLine): Fact[] {
  const { size, sides, material, parts = [], description, price } = line;
  const facts = [
    { key: "size", label: "Size", value: size },
    { key: "sides", label: "Sides", value: sides },
    { key: "material", label: "Material", value: material },
    {
      key: "parts",
      label: counted(parts.length, "part"),
      value: parts.map((part) => joined([part.name, part.size], " ")).join(", "),
    },
    { key: "steps", label: "How it's made", value: stepsWords(line) },
    { key: "description", label: "Description", value: description },
    { key: "price", label: "Price", value: price == null ? "" : `${money(price, true)} each, from this line's price` },
  ];
  return facts.flatMap(({ value, ...fact }) => (value ? { ...fact, value } : []));
}

/** The line's own steps in their order; or else each step of its parts once. */
const stepsWords = ({ steps = [], parts = [] }: ProductFromLine): string =>
  steps.length ? steps.join(" → ") : [...new Set(parts.flatMap((part) => part.steps ?? []))].join(", ");

/** A line that is to become the product. */
interface LineToLink {
  id: string;
  title: string;
  subtitle: string;
}

export const linesToLink = ({ lineId, lineName, current, others = [] }: ProductFromLine): LineToLink[] => [
  {
    id: lineId,
    title: lineName,
    subtitle: `This line. Nothing on it changes${current ? `; it stops being ${current.name}` : ""}.`,
  },
  ...others.map(({ id, name, quantity, size }) => ({
    id,
    title: quantity > 1 ? `${name} × ${inDigits(quantity)}` : name,
    subtitle: `Takes its parts and steps, keeps ${size || "its own size"}`,
  })),
];

/** What to tell once the product is there. */
export function madeWords({ linkedIds = [], failed = [], productName }: MadeFromLine, line: ProductFromLine): string {
  const { lineId, lineName } = line;
  const others = linkedIds.filter((id) => id !== lineId).length;
  return joined(
    [
      linkedIds.includes(lineId) ? `${lineName} is ${productName} now.` : `${lineName} stays as it was.`,
      others > 0 && `${others === 1 ? "1 other line takes" : `${others} other lines take`} its parts and steps.`,
      failed.length > 0 && `${failed.map(({ name }) => name).join(", ")} couldn't be tied to it.`,
      "Undo on the website takes it back.",
    ],
    " ",
  );
}
