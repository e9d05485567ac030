import { gotNoAnswer, nothingIfRefused } from "@/app-frame/api-error";
import { refreshReads } from "@/app-frame/query-cache";
import { addClearingStep } from "@/app-frame/session";
import { showAlert } from "@/platform/alert";
import type { EmailPreview } from "@/records/paper-mail";
import { confirm } from "@/screen-kit/dialogs";
import { isSameValue } from "@/screen-kit/same-value";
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
  /** As it stands now. */
  request: SendRequest;
  /** Answers nothing when the user backs out of a question on the way. */
  send: () => Promise<Sent | undefined>;
  /** What the reads tell of an e-mail that has gone; nothing where they can't. */
  findSent: (gone: SendRequest) => Promise<Sent | undefined>;
  /** What somebody else has done since the e-mail was prepared, in words, when it may have gone out by that. */
  sentMeanwhile?: () => Promise<string | undefined>;
  /** What somebody else has changed on the paper since the user saw it, in words. */
  changedMeanwhile?: () => Promise<string | undefined>;
}

const mayGoAgain = (why: string) => confirm("Send it again?", why, "Send it again", false);

/** Asks whether a paper goes out though it is no longer as the user saw it. Who backs out sees how it is now. */
export async function mayGoChanged(changed?: string): Promise<boolean> {
  const isMeant = !changed || (await confirm("Send it as it is now?", changed, "Send it", false, "Not now"));
  if (!isMeant) void refreshReads();
  return isMeant;
}

/** The e-mails that got no answer, by record. Whoever leaves the screen and comes back doesn't send one again unasked. */
const lostMails = new Map<string, SendRequest>();
addClearingStep(async () => lostMails.clear());

/**
 * For e-mails, which nobody can take back. After a try without an answer the reads are asked whether it went; where they
 * can't tell, the user decides whether it goes again. Answers nothing when it doesn't, and when the one that went is not
 * the one that stands there now.
 *
 * @param recordId What the e-mail is about: an invoice, an order, the job of a quote.
 */
export async function sendOnce<Sent>(
  recordId: string,
  { reference, request, send, findSent, sentMeanwhile, changedMeanwhile }: Sending<Sent>,
): Promise<Sent | undefined> {
  const settled = (sent: Sent) => {
    lostMails.delete(recordId);
    return sent;
  };
  const lost = lostMails.get(recordId);
  const [others, changed] = await Promise.all([
    lost ? undefined : sentMeanwhile?.().catch(nothingIfRefused),
    changedMeanwhile?.().catch(nothingIfRefused),
  ]);
  if (lost) {
    const sent = await findSent(lost);
    if (sent && isSameValue(lost, request)) return settled(sent);
    if (sent) {
      settled(sent);
      void refreshReads();
      showAlert(
        "The first one did go out",
        `${reference} went as you first wrote it. What you've changed since hasn't been sent.`,
      );
      return undefined;
    }
    const why = `No answer came the first time, so ${reference} may have gone already. Check your Sent items first.`;
    if (!(await mayGoAgain(why))) return undefined;
  } else if (others && !(await mayGoAgain(others))) return undefined;
  if (!(await mayGoChanged(changed))) return undefined;
  const sent = await send().catch(async (error) => {
    if (!gotNoAnswer(error)) throw error;
    lostMails.set(recordId, request);
    const found = await findSent(request).catch(() => undefined);
    if (!found) throw error;
    return found;
  });
  return sent && settled(sent);
}
