import { isSameDay } from "date-fns/isSameDay";
import { save } from "@/app-frame/saving/save";
import { keepLostTries, useAddOnce } from "@/app-frame/saving/use-add-once";
import { showAlert } from "@/platform/alert";
import { isSameMoney } from "@/records/amount";
import type { Invoice } from "@/records/invoices";
import type { Payment, PaymentMethod } from "@/records/payments";
import type { Instant } from "@/records/time";
import { confirm } from "@/screen-kit/dialogs";
import { money } from "@/screen-kit/words";
import type { AnswerOf } from "@/server-calls/all-calls";
import { invoiceNow } from "../papers/invoice-now";

/** Money that came in, as it was typed. */
interface Received {
  amount: number;
  at: Instant;
  method: PaymentMethod;
  reference?: string;
}

/** A payment, and what its invoice came to when it was found there. */
interface Found {
  payment: Payment;
  invoice: Invoice;
}

const lostOn = keepLostTries<Received>();

const ofInvoice = (invoice: Invoice): Found[] => invoice.payments.map((payment) => ({ payment, invoice }));

const isAsSent = (one: Received, other: Received) =>
  isSameMoney(one.amount, other.amount) &&
  isSameDay(one.at, other.at) &&
  one.method === other.method &&
  one.reference === other.reference;

/** Notes money against an invoice, once. */
export function useRecordPayment(invoice: Invoice, jobId: string, jobPaidWhenSettled: boolean) {
  const { _id: invoiceId, reference, total } = invoice;
  const { add, forgetSeen } = useAddOnce<Found, Received>({
    read: async () => {
      const now = await invoiceNow(invoiceId, jobId);
      return now ? ofInvoice(now) : [];
    },
    idOf: ({ payment }) => payment._id,
    // Two may have paid the same on one day.
    isFrom: ({ payment }, sent) =>
      isSameMoney(payment.amount, sent.amount) &&
      isSameDay(payment.paidAt ?? sent.at, sent.at) &&
      (payment.reference || undefined) === sent.reference,
    keptRef: lostOn(invoiceId),
  });

  /** Somebody else may have noted the same money since the form was opened. */
  async function isMeant(received: Received, seen: string[]): Promise<boolean> {
    const { amount } = received;
    const { outstanding, payments } = (await invoiceNow(invoiceId, jobId).catch(() => undefined)) ?? invoice;
    if (amount > outstanding + 0.005) {
      const says = `${money(outstanding, true)} is owing on ${reference}. Record ${money(amount, true)} anyway?`;
      return confirm("More than is owing?", says, "Record it", false);
    }
    const isNotedSince = payments.some(
      (payment) =>
        !seen.includes(payment._id) &&
        isSameMoney(payment.amount, amount) &&
        isSameDay(payment.paidAt ?? received.at, received.at),
    );
    if (!isNotedSince) return true;
    const says = `${money(amount, true)} has been noted against ${reference} meanwhile. Record it once more?`;
    return confirm("Is it the same money?", says, "Record it", false, "Not now");
  }

  function tell(amount: number, { settled, amountPaid }: AnswerOf<"invoices:recordPayment">): void {
    if (settled) {
      const job = jobPaidWhenSettled ? ", so the job is marked Paid." : " on this invoice.";
      showAlert(`${reference} is paid`, `Nothing is left owing${job}`);
      return;
    }
    const owing = money(Math.max(0, total - amountPaid), true);
    showAlert("Payment recorded", `${money(amount, true)} noted against ${reference}. ${owing} is still owing.`);
  }

  /** @param seen The payments that the user saw as they began. */
  async function record(received: Received, seen: string[], onNoted: () => void): Promise<void> {
    const { amount } = received;
    const send = async () => {
      if (await isMeant(received, seen)) return save("invoices:recordPayment", { invoiceId, ...received });
      return undefined;
    };
    const added = await add(received, send, ofInvoice(invoice));
    if (added.entry && !isAsSent(added.sent, received)) {
      const first = `${money(added.sent.amount, true)} is noted against ${reference} already.`;
      showAlert("The first one was recorded", `${first} What you've changed since isn't.`);
      return;
    }
    const noted = added.entry ? standing(added.entry.invoice) : added.answer;
    if (!noted) return;
    onNoted();
    tell(amount, noted);
  }

  /** Before the form opens: what the user sees noted is no longer looked for, so that the same may come in again. */
  const begin = () => forgetSeen(ofInvoice(invoice));

  return { begin, record };
}

const standing = ({ status, amountPaid }: Invoice) => ({ settled: status === "paid", amountPaid });
