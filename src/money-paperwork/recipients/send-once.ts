import { gotNoAnswer } from "@/app-frame/api-error";
import { addClearingStep } from "@/app-frame/session";
import type { EmailPreview } from "@/records/paper-mail";
import { confirm } from "@/screen-kit/dialogs";
import type { SendRequest } from "./recipient-entries";

/** What goes out: those who are copied and the business's own people get the same copy. */
export function mailOf({ to, cc, team, subject, body, via }: SendRequest, preview: EmailPreview) {
  const addresses = (people: SendRequest["to"]) => people.map(({ email }) => email);
  const words = { subject, body: body ?? preview.body };
  return { to: addresses(to), cc: addresses([...cc, ...team]), ...words, ...(via && { via }) };
}

interface Sending<Sent> {
  /** The paper, as its title names it. */
  reference: string;
  send: () => Promise<Sent>;
  /** What the reads tell of an e-mail that has gone; nothing where they can't. */
  findSent: () => Promise<Sent | undefined>;
}

/** The records whose e-mail got no answer. Whoever leaves the screen and comes back doesn't send it again unasked. */
const lostMails = new Set<string>();
addClearingStep(async () => lostMails.clear());

/**
 * For e-mails, which nobody can take back. After a try without an answer the reads are asked whether it went; where they
 * can't tell, the user decides whether it goes again. Answers nothing when it doesn't.
 *
 * @param recordId What the e-mail is about: an invoice, an order, the job of a quote.
 */
export async function sendOnce<Sent>(
  recordId: string,
  { reference, send, findSent }: Sending<Sent>,
): Promise<Sent | undefined> {
  const settled = (sent: Sent) => {
    lostMails.delete(recordId);
    return sent;
  };
  if (lostMails.has(recordId)) {
    const sent = await findSent();
    if (sent) return settled(sent);
    const isSure = await confirm(
      "Send it again?",
      `No answer came the first time, so ${reference} may have gone already. Check your Sent items first.`,
      "Send it again",
      false,
    );
    if (!isSure) return undefined;
  }
  const sent = await send().catch(async (error) => {
    if (!gotNoAnswer(error)) throw error;
    lostMails.add(recordId);
    const found = await findSent().catch(() => undefined);
    if (!found) throw error;
    return found;
  });
  return settled(sent);
}
