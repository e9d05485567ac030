/*
 * Lists the jobs still owed a quote, those asked longest ago first. A role without prices gets an
 * empty list, not a refusal.
 */
import { startOfDay } from "date-fns/startOfDay";
import type { quotesCalls } from "../../../src/server-calls/quotes";
import type { Answers } from "../../engine/answers";
import { entities } from "../entities/tables";
import { quotesOf } from "./reads";

export const owedCalls = {
  "quotes:owed": (_args, visit) => {
    if (!visit.role.prices) return [];
    // `every` is true of an empty list, so a job without quotes counts as well as one with only
    // drafts. One quote in another status takes the job off.
    return ["enquiry", "quoting"]
      .flatMap((stage) => visit.list(entities, { kind: "project", stage }))
      .filter(({ status }) => status !== "archived")
      .filter(({ _id }) => quotesOf(_id, visit).every((quote) => quote.status === "draft"))
      .map(({ _id: id, name, parentId = "", askedAt = visit.now, chased = false }) => ({
        kind: "job" as const,
        id,
        name,
        customer: visit.see(entities, parentId)?.name,
        // The app counts whole days from it, and what was asked last night was asked yesterday.
        askedAt: startOfDay(askedAt).getTime(),
        chased,
      }))
      .sort((one, other) => one.askedAt - other.askedAt);
  },
} satisfies Partial<Answers<typeof quotesCalls>>;
