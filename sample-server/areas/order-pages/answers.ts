/*
 * Shows customers their order page and gives staff the links to it. A link is a row in
 * `customerPages` that ties one customer to one page by a token; staff make it once, and the
 * public address leads from the token back to both.
 */
import { randomUUID } from "node:crypto";
import type { orderPagesCalls } from "../../../src/server-calls/order-pages";
import { joined } from "../../../src/words/joined";
import type { Addresses } from "../../engine/addresses";
import type { Answers } from "../../engine/answers";
import { escaped, page } from "../../engine/page";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { linkedPage } from "../portal/linked-pages";
import { customerPages, orderPages } from "./tables";

export const orderPagesAnswers: Answers<typeof orderPagesCalls> & Addresses = {
  "GET /order/:token": linkedPage(customerPages, ({ sourceId, customerId }, { see }) => {
    const [orderPage, customer] = [see(orderPages, sourceId), see(entities, customerId)];
    // A link outlives its page being switched off, so this is asked at each visit. Nothing is
    // shown either when the customer is gone.
    if (!orderPage?.enabled || !customer) return undefined;
    const { name, email, phone } = customer;
    // The title goes into HTML twice, so it is escaped once here.
    const title = escaped(orderPage.title);
    return page(
      title,
      `<h1>${title}</h1><p>${escaped(joined([name, email, phone], ", "))}</p><p>Here you choose what you need and send us
      the order. The sample business shows nothing more of it.</p>`,
    );
  }),

  "orderPages:list": ({ customerId }, visit) =>
    visit.list(orderPages).map(({ _id: sourceId, title, enabled }) => {
      const [own] = visit.list(customerPages, { sourceId, customerId });
      // Without a link of their own the customer's address stays undefined; listing doesn't make
      // one.
      return { sourceId, title, enabled, customerUrl: own && addressOf(own.token, visit) };
    }),

  "orderPages:customerLink": ({ sourceId, customerId }, visit) => {
    const { title: pageName } = visit.get(orderPages, sourceId);
    const { name } = visit.get(entities, customerId);
    const [own] = visit.list(customerPages, { sourceId, customerId });
    // Asking again gives the same address and logs nothing, so a link already sent out stays the
    // one in use.
    if (own) return { url: addressOf(own.token, visit), pageName };
    const token = `or-${randomUUID()}`;
    visit.change({ summary: `Made ${name} a link to ${pageName}`, kind: "action" }, ({ add }) =>
      add(customerPages, { sourceId, customerId, token }),
    );
    return { url: addressOf(token, visit), pageName };
  },
};

const addressOf = (token: string, { origin }: Visit) => `${origin}/order/${token}`;
