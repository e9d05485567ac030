import type { DocumentLinkViews } from "../../../src/records/paper-mail";
import { type Row, table } from "../../engine/table";

/** The customer's page of a quote or invoice, under the paper's id, while it is on. */
export const pageLinks = table<Row & DocumentLinkViews & { token: string }>("page-link", () => []);
