/*
 * Answers the calls about the AI prices of lines: talking about them, taking one, keeping one's
 * own, and estimating lines that aren't saved yet. Each handler first refuses whoever may not see
 * prices. Taking and keeping both rewrite the ai_price stored on the line, while an estimate
 * changes nothing. The calls about the rules are spread in from their own module, so that one
 * object answers the whole group.
 */
import { aiPriceOf } from "../../../src/records/line-prices";
import type { aiPricesCalls, LineToPrice } from "../../../src/server-calls/ai-prices";
import type { Answers } from "../../engine/answers";
import { filled } from "../../engine/filled";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { say, use } from "../agent/turns";
import { chatMessages, chats } from "../chats/tables";
import { entities } from "../entities/tables";
import { getLine, setOnLine } from "../lines/job-lines";
import { pricedAt } from "../lines/prices/made-price";
import { refuseUnlessPrices } from "../orgs/roles";
import { ruleCalls } from "./rules";
import { canBeWorkedOut, isChosen, usualPrice } from "./work";

const WHAT_IS_IT_WORTH = "What are the lines of this job worth?";
/**
 * The wording is fixed when the chat starts; a later change of mode doesn't alter what was said.
 */
const howItPrices = (visit: Visit): string =>
  `I compare each line with others like it on your past jobs. The prices ${isChosen({ mode: "fill" }, visit) ? "go on" : "show beside"} the lines as I find them.`;

export const aiPricesAnswers: Answers<typeof aiPricesCalls> = {
  ...ruleCalls,

  "aiPrices:chat": ({ jobId }, visit) => {
    refuseUnlessPrices(visit);
    const { name } = visit.get(entities, jobId);
    const title = `Prices of ${name}`;
    // A second call finds the chat that is there instead of starting another. The title is part of
    // the search, so a chat titled with a former name of the job doesn't match.
    const [opened] = visit.list(chats, { entityId: jobId, title });
    if (opened) return { conversationId: opened._id };
    return visit.change({ summary: `Started a chat about the prices of ${name}` }, ({ add }) => {
      const [ownerId, at] = [visit.staff._id, visit.now];
      const { _id: chatId } = add(chats, { title, entityId: jobId, ownerId, startedAt: at });
      // The two look-ups take 900 ms each and the words 600, so the answer is complete 2.4 seconds
      // after the question.
      const steps = [use("search_past_lines"), use("open_past_job"), say(howItPrices(visit))];
      add(chatMessages, { chatId, authorId: ownerId, body: WHAT_IS_IT_WORTH, at, turn: { startsAt: at, steps } });
      return { conversationId: chatId };
    });
  },

  "aiPrices:use": ({ lineId }, visit) => {
    refuseUnlessPrices(visit);
    const line = getLine(visit, lineId);
    const price = aiPriceOf(line.attributes);
    // A total of zero is refused just like a missing one.
    if (!price?.total) throw new Refusal(422, "There is no AI price for this line any more.");
    const { total } = price;
    // The price and its mark as applied are written together, and an earlier decision to keep the
    // line's own price is cleared.
    visit.change({ entityId: lineId, summary: `Put the AI price on ${line.name}`, kind: "money" }, (records) =>
      setOnLine(records, visit.now, lineId, {
        ...pricedAt(total, "ai", line),
        ai_price: { ...price, applied: true, kept: undefined },
      }),
    );
  },

  "aiPrices:keep": ({ lineIds }, visit) => {
    refuseUnlessPrices(visit);
    // One change covers the whole list, filed under its first line. Lines without an AI price are
    // passed over.
    visit.change({ entityId: lineIds[0], summary: "Kept the lines' own prices", kind: "money" }, (records) => {
      for (const lineId of lineIds) {
        const price = aiPriceOf(getLine(records, lineId).attributes);
        if (price) setOnLine(records, visit.now, lineId, { ai_price: { ...price, kept: true } });
      }
    });
  },

  "aiPrices:estimate": ({ lines, indexes, customerId }, visit) => {
    refuseUnlessPrices(visit);
    const prices = indexes.flatMap((index) => {
      const line = filled<Partial<LineToPrice>>(lines[index] ?? {});
      const { name = "", quantity, material, width_mm, height_mm, specification } = line;
      // Just these six members reach the pricing; whatever else the caller sent with the line
      // stays out of it.
      const described = { name, quantity, material, width_mm, height_mm, specification };
      // A line that can't be compared with anything is passed over.
      return canBeWorkedOut(described, visit) ? [{ index, ...usualPrice(described, customerId, visit) }] : [];
    });
    return { prices };
  },
};
