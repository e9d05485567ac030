/*
 * Holds the order pages of the sample business and the customers' own links to them. One page is
 * switched off, so both states can be seen.
 */
import type { OrderPage } from "../../../src/records/contacts";
import { type Row, table } from "../../engine/table";

export const orderPages = table<Row & Omit<OrderPage, "sourceId" | "customerUrl">>("order-page", () => [
  { _id: "order-venue-signs", title: "Event and wayfinding signs", enabled: true },
  {
    _id: "order-reprints",
    title: "Reprints of menus, price boards and everything else we have made for you",
    enabled: true,
  },
  { _id: "order-flags", title: "Flags", enabled: false },
]);

/**
 * One row for each pair of page and customer; `orderPages:customerLink` looks for the pair before
 * it adds one.
 */
interface CustomerPage extends Row {
  sourceId: string;
  customerId: string;
  /**
   * The last part of the address `/order/…`.
   */
  token: string;
}

/** The customers' own links to the pages. */
export const customerPages = table<CustomerPage>("customer-page", () => [
  {
    _id: "customer-page-brightwater",
    sourceId: "order-reprints",
    customerId: "company-brightwater",
    token: "or-T4nBv7",
  },
]);
