import { didItLand, whichEverLanded } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { saidOf } from "@/app-frame/server/api-error";
import { showAlert } from "@/platform/alert";
import type { Invoice } from "@/records/invoices";
import { ask, confirm } from "@/screen-kit/dialogs";
import type { About } from "@/screen-kit/page/use-in-front";
import { checkAsSeen } from "@/screen-kit/saving/as-seen";
import { isSameValue } from "@/screen-kit/saving/same-value";
import { day } from "@/screen-kit/words";
import type { AnswerOf } from "@/server-calls/all-calls";
import { joined } from "@/words/joined";
import { invoiceNow } from "../papers/invoice-now";
import { dueWords, withGst } from "./invoice-words";

type Issued = AnswerOf<"invoices:issue">;
/** What the user has said may be so. */
type Allowed = { unpricedOk?: true; asItIs?: true };

const isIssued = (invoice?: Invoice) => invoice?.status === "open" || invoice?.status === "paid";

const billsTheSame = (one: Invoice, other: Invoice) => isSameValue([one.lines, one.total], [other.lines, other.total]);

/** Asks, and issues a draft. Answers nothing when it stays one. */
export async function issueIt(invoice: Invoice, jobId: string, about: About): Promise<Issued | undefined> {
  const { reference, reopened, total, gst, kind, termsLabel } = invoice;
  const message = [
    `Bills ${withGst(total, gst)}, dated today and ${dueWords(termsLabel)}.`,
    "What it bills is locked in once issued.",
    kind === "final" && "The job moves to Invoiced.",
    "Nothing is sent to the customer.",
  ];
  const isSure = await confirm(
    `Issue ${reference}${reopened ? " again" : ""}?`,
    joined(message, " "),
    reopened ? "Issue again" : "Issue invoice",
    false,
  );
  if (!isSure) return undefined;
  await checkAsSeen(
    invoiceNow(invoice._id, jobId),
    (now) => now.status !== "draft" || billsTheSame(now, invoice),
    (now) => `${reference} has changed meanwhile: it comes to ${withGst(now.total, now.gst)} now. Look at it again.`,
  );
  return issueNow(invoice, jobId, about);
}

/** What the server refuses for unpriced lines or a changed job becomes the user's choice, and each is offered once. */
async function issueNow(
  invoice: Invoice,
  jobId: string,
  about: About,
  allowed: Allowed = {},
): Promise<Issued | undefined> {
  const { _id: invoiceId, reference } = invoice;
  const findIssued = async () => {
    const now = await invoiceNow(invoiceId, jobId);
    return now && isIssued(now) ? now : undefined;
  };
  return save("invoices:issue", { invoiceId, ...allowed })
    .catch(whichEverLanded<Issued>(findIssued))
    .catch(async (error) => {
      const says = about(reference, saidOf(error));
      if (!allowed.unpricedOk && says.includes("no price")) {
        const isOk = await confirm("Some items have no price", says, "Issue anyway", false, "Not now");
        return isOk ? issueNow(invoice, jobId, about, { ...allowed, unpricedOk: true }) : undefined;
      }
      if (allowed.asItIs || !says.includes("has changed since")) throw error;
      const ways = { update: "Bring up to date", asItIs: "Issue as it is" };
      const way = await ask("The job has changed", says, ways, { cancelLabel: "Not now" });
      if (way === "asItIs") return issueNow(invoice, jobId, about, { ...allowed, asItIs: true });
      if (way === "update") {
        const isUpToDate = async () => {
          const now = await invoiceNow(invoiceId, jobId);
          return now && !billsTheSame(now, invoice);
        };
        await save("invoices:update", { invoiceId, refresh: true }).catch(didItLand(isUpToDate));
        showAlert(`${reference} brought up to date`, "Check it, then issue it.");
      }
      return undefined;
    });
}

/**
 * What follows once an invoice is issued: it goes to the customer now, or later. Its e-mail is gone through on its screen, so
 * that is only offered there.
 */
export const askWhatNext = (
  { reference, total, dueAt, kind }: Issued,
  { gst, customerPage }: Invoice,
  isInFront: boolean,
) =>
  ask(
    `Issued ${reference}`,
    joined(
      [
        `${withGst(total, gst)}${dueAt ? `, due ${day(dueAt)}` : ""}.`,
        kind === "final" && "The job is now Invoiced.",
        "Nothing has gone to the customer yet.",
      ],
      " ",
    ),
    {
      ...(isInFront && { send: "Send from Zovri" }),
      ...(customerPage && !customerPage.inXero && { link: "Share a link" }),
    },
    { cancelLabel: isInFront ? "Not now" : "OK" },
  );
