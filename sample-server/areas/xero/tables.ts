/*
 * Gives the sample business one stored link to Xero, with its settings and two invoices from there
 * that match no job. Its moments are counted from the day the server starts, so the sample doesn't
 * age.
 */
import type { XeroStatus } from "../../../src/records/xero";
import { type Row, table } from "../../engine/table";

export type StoredLink = Row & Omit<XeroStatus, "available" | "mayChange" | "invoicesSent" | "problems">;

/** The one link that the business has. */
export const LINK = "xero-link";

/** For how many days invoices have gone there by themselves. */
export const DAYS_LINKED = 75;

/**
 * `past(0, "06:45")` moves back on an early start: at 08:00 it gives 05:45. `since` lies on an
 * earlier day, so it stays at midnight, 75 days back.
 */
export const xeroLinks = table<StoredLink>("xero-link", ({ past }) => [
  {
    _id: LINK,
    connected: true,
    organisation: "Harbour Lane Signs Pty Ltd",
    organisations: [
      { tenantId: "tenant-signs", name: "Harbour Lane Signs Pty Ltd" },
      { tenantId: "tenant-property", name: "Harbour Lane Property Trust" },
    ],
    lastReadAt: past(0, "06:45"),
    connectedBy: "Grace Okafor",
    unmatched: [
      { xeroId: "xero-1", number: "INV-0871", customer: "Velo Workshop", reference: "Bikes", total: 1240.5 },
      { xeroId: "xero-2", customer: "Luna Dental" },
    ],
    settings: {
      invoicesIn: "zovri",
      invoiceStatus: "AUTHORISED",
      salesAccount: "200",
      taxType: "OUTPUT",
      bills: true,
      purchaseAccount: "310",
      purchaseTaxType: "INPUT",
      since: past(-DAYS_LINKED, "00:00"),
    },
  },
]);
