import type { EmailSender } from "@/records/email-files";
import type { JobCandidate } from "@/records/job-candidates";

/** What becomes of the e-mail that the job is made from. */
export function filedWords(request?: JobCandidate, instead?: boolean): string {
  if (instead) return "The email moves to the new job and comes off the one it was filed on.";
  return request
    ? "It's waiting in Incoming Requests: this makes that request the job, with all its emails."
    : "The email is filed on the job.";
}

/** Whom the job is for when nobody is picked. */
export function customerWords(request?: JobCandidate, { customer, contact, sender }: EmailSender = {}): string {
  const name = request?.companyName || customer;
  if (!name) return "Leave it empty and Zovri uses the customer the email is from, when it knows them.";
  const stranger = sender ? `. ${sender} isn't saved as one of their people yet: add them on the job` : "";
  return `Leave it empty and it's ${name}, from the email${contact ? `, with ${contact} as the contact` : stranger}.`;
}
