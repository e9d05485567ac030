import { PRICE_BASES, PROCESS_TYPES, type Process, type ProcessPrice } from "@/records/processes";
import { money } from "@/screen-kit/words";
import { capitalised } from "@/words/capitalised";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";

/** "$12/m²", "$12.50 each", "$40 a line". */
export function priceWords({ basis, rate }: ProcessPrice): string {
  const behindAmount = PRICE_BASES.find(({ key }) => key === basis)?.behindAmount ?? "";
  return `${money(rate, !Number.isInteger(rate))}${behindAmount}`;
}

export const kindOf = ({ type }: Pick<Process, "type">) => PROCESS_TYPES.find(({ key }) => key === type);

/** What a list says of a process in one line: "Production · $20/m² · 3 lines". */
export function processFacts(process: Process, seesPrices: boolean): string {
  const { price, lines } = process;
  const facts = [
    kindOf(process)?.label,
    seesPrices && price && priceWords(price),
    lines ? counted(lines, "line") : "Not used yet",
  ];
  return joined(facts);
}

/** What the lines get that have a step of it. */
export function artworkNote({ type, artwork, prints }: Process): string | undefined {
  if (type !== "production") return undefined;
  if (!artwork) return "Turn on Needs artwork and lines not started yet get the Artwork and Print file steps.";
  return prints
    ? "Lines with this step wait for the customer to approve the proof, and read Printing while it's done."
    : "Lines with this step wait for the customer's artwork and approval, and read Finishing while it's done: it prints nothing.";
}

/** "spray-can" becomes "Spray can", "per m²" becomes "Per m²". */
export const asLabel = (name: string): string => capitalised(name.replaceAll("-", " "));

const MAKING = ["production", "bought_in"];

/** Whether its steps bring in materials, and are read with a word such as "Cut" in front of them. */
export const makesSomething = ({ type = "" }: Pick<Process, "type">): boolean => MAKING.includes(type);
