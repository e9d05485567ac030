import type { OwnPaper } from "../../../src/records/own-papers";
import { type Row, table } from "../../engine/table";

/** The papers that the business has made up itself, by their ids. */
export const ownPapers = table<Row & Omit<OwnPaper, "id">>("ptp", () => [
  { _id: "ptp_induction", name: "Site induction" },
  { _id: "ptp_handover", name: "Handover and care of illuminated signs, with the electrician's certificate" },
]);
