/*
 * Stores the layouts of the business with their earlier versions, and starts with four that show
 * the different cases: in use or not, with and without a version, laid out or `own`.
 */
import type { PaperTemplate, PaperVersion } from "../../../src/records/paper-layouts";
import { type Row, table } from "../../engine/table";
import { STARTERS } from "./starters";

interface StoredLayout extends Row, Pick<PaperTemplate, "name" | "kind" | "html"> {
  /**
   * Left out means not in use.
   */
  inUse?: boolean;
  updatedBy?: string;
  versions: PaperVersion[];
}

/**
 * Taken by position: the first starter is the production order and the second the delivery label.
 * Reordering `STARTERS` would change what the first two layouts below contain.
 */
const [ORDER = "", LABEL = ""] = STARTERS.map(({ html }) => html);

/** The layouts of the business: for its job sheets and packing lists, and one for each paper of its own. */
export const layouts = table<StoredLayout>("ptp", ({ at }) => [
  {
    _id: "ptp_workshop",
    name: "Workshop wall, large type",
    kind: "job_sheet",
    html: ORDER,
    updatedBy: "Grace Okafor",
    versions: [{ at: at(-12, "15:05"), by: "Grace Okafor", html: ORDER.replace("Production order", "Job") }],
  },
  { _id: "ptp_pallet", name: "Pallet label", kind: "packing_list", html: LABEL, inUse: true, versions: [] },
  {
    _id: "ptp_induction",
    name: "Site induction",
    kind: "own",
    html: "<h1>Site induction</h1>\n<p>{{name}}, {{address}}</p>\n<p>Signed by everybody before they start.</p>",
    updatedBy: "Tom Whitfield",
    versions: [],
  },
  {
    _id: "ptp_handover",
    name: "Handover and care of illuminated signs, with the electrician's certificate",
    kind: "own",
    html: "<h1>Handover</h1>\n<p>{{name}}</p>\n{{lines}}",
    versions: [],
  },
]);
