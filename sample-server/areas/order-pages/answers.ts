import { randomUUID } from "node:crypto";
import type { orderPagesCalls } from "../../../src/server-calls/order-pages";
import type { Answers } from "../../engine/answers";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { customerPages, orderPages } from "./tables";

export const orderPagesAnswers: Answers<typeof orderPagesCalls> = {
  "orderPages:list": ({ customerId }, visit) =>
    visit.list(orderPages).map(({ _id: sourceId, title, enabled }) => {
      const [own] = visit.list(customerPages, { sourceId, customerId });
      return { sourceId, title, enabled, customerUrl: own && addressOf(own.token, visit) };
    }),

  "orderPages:customerLink": ({ sourceId, customerId }, visit) => {
    const { title: pageName } = visit.get(orderPages, sourceId);
    const { name } = visit.get(entities, customerId);
    const [own] = visit.list(customerPages, { sourceId, customerId });
    if (own) return { url: addressOf(own.token, visit), pageName };
    const token = `or-${randomUUID()}`;
    visit.change({ summary: `Made ${name} a link to ${pageName}`, kind: "action" }, ({ add }) =>
      add(customerPages, { sourceId, customerId, token }),
    );
    return { url: addressOf(token, visit), pageName };
  },
};

const addressOf = (token: string, { origin }: Visit) => `${origin}/order/${token}`;
