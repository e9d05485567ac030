import type { documentLinksCalls } from "../../../src/server-calls/document-links";
import type { Answers } from "../../engine/answers";
import type { Visit } from "../../engine/store";
import { pageLinks } from "./tables";

export const documentLinksAnswers: Answers<typeof documentLinksCalls> = {
  "documentLinks:quote": ({ quoteId }, visit) => ({ url: urlOf(quoteId, visit) }),
  "documentLinks:invoice": ({ invoiceId }, visit) => ({ url: urlOf(invoiceId, visit) }),

  "documentLinks:turnOff": ({ quoteId, invoiceId }, visit) => {
    const id = quoteId ?? invoiceId ?? "";
    if (visit.see(pageLinks, id)) visit.quietly(({ remove }) => remove(pageLinks, id));
  },
};

/** The page's address, the same for as long as it is on. */
function urlOf(paperId: string, visit: Visit): string {
  const { token } =
    visit.see(pageLinks, paperId) ??
    visit.quietly(({ add }) => add(pageLinks, { _id: paperId, token: crypto.randomUUID(), views: 0 }));
  return `${visit.origin}/pay/${token}`;
}
