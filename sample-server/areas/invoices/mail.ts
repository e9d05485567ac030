/*
 * Prepares and sends the email that carries an invoice. The preview composes subject, words and
 * attachment name from the job and the invoice; sending takes the mail as the caller passes it and
 * adds the attachment itself. A preview can be had in any status, but sending needs an issued
 * invoice.
 */
import type { invoicesCalls } from "../../../src/server-calls/invoices";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import { mailedTo } from "../documents/addressees";
import { pdfName, previewMail, sendPaperMail } from "../documents/paper-mail";
import { entities } from "../entities/tables";
import { refuseUnlessInvoices } from "./drafts";
import { owingOf } from "./reads";
import { invoices } from "./tables";

export const invoiceMail = {
  "invoices:emailPreview": ({ jobId, invoiceId }, visit) => {
    refuseUnlessInvoices(visit);
    const job = visit.get(entities, jobId);
    const invoice = visit.get(invoices, invoiceId);
    const { reference } = invoice;
    const [record, company] = mailedTo(jobId, invoiceId, visit);
    // Nothing is owing on a draft, a cancelled or a fully paid invoice, so the words about paying
    // are left out for those.
    const pay = owingOf(invoice, visit) ? ", with how to pay" : "";
    const paper = {
      subject: `Invoice ${reference}: ${job.name}`,
      words: `Please find invoice ${reference} for ${job.name} attached${pay}.`,
      attachment: pdfName(company, reference),
    };
    return previewMail(record, company, paper, visit);
  },

  "invoices:sendEmail": ({ jobId, invoiceId, ...mail }, visit) => {
    refuseUnlessInvoices(visit);
    const { status, reference } = visit.get(invoices, invoiceId);
    // A paid invoice is still stored as "open", so it can be sent too.
    if (status !== "open") throw new Refusal(422, `${reference} isn't issued.`);
    const job = visit.get(entities, jobId);
    // The name is worked out here by the same steps as in the preview, so both show the same one.
    const attachment = { name: pdfName(mailedTo(jobId, invoiceId, visit)[1], reference), driveFileId: invoiceId };
    sendPaperMail(job, { ...mail, attachment }, visit);
    return { to: mail.to, cc: mail.cc };
  },
} satisfies Partial<Answers<typeof invoicesCalls>>;
