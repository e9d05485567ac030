import type { PriceBasis } from "../../../../src/records/processes";
import { fold } from "../../../engine/search";

interface Rate {
  /** Stands in the names of the lines that it is for. */
  name: string;
  basis: Extract<PriceBasis, "each" | "sqm">;
  rate: number;
  /** The one customer who pays this. */
  customerId?: string;
}

/** What the business charges for things that it prices by their name. A customer's own rates come first. */
const RATE_CARD: Rate[] = [
  { name: "Menu board", basis: "sqm", rate: 200, customerId: "company-brightwater" },
  { name: "Installation", basis: "each", rate: 520 },
  { name: "Delivery", basis: "each", rate: 85 },
  { name: "Van lettering", basis: "each", rate: 780 },
  { name: "Menu board", basis: "sqm", rate: 240 },
  { name: "Site visit", basis: "each", rate: 120 },
];

export const rateFor = (name: string, customerId?: string): Rate | undefined =>
  RATE_CARD.find((rate) => fold(name).includes(fold(rate.name)) && (rate.customerId ?? customerId) === customerId);
