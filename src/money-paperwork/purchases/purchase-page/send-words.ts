import type { EmailPreview } from "@/records/paper-mail";
import { joined } from "@/words/joined";

/** Whose address an order goes to. */
export function fromWhom({ recipientsFrom }: EmailPreview, supplierName: string): string {
  if (recipientsFrom?.kind === "company")
    return `${supplierName}'s own email address. Tap to leave it off, or add someone.`;
  if (recipientsFrom?.kind === "person" && recipientsFrom.who)
    return `${recipientsFrom.who} at ${supplierName}, who you last wrote to.`;
  return `Zovri has no email for ${supplierName}. Type it in below.`;
}

/** Why an order couldn't go into the user's drafts. */
export const draftProblem = ({ state, accountEmail }: { state?: string; accountEmail?: string }): string =>
  state === "reconnect" && accountEmail
    ? `Connect ${accountEmail} again on the website under Settings, Integrations.`
    : "Connect Outlook on the website under Settings, Integrations, or use Send from Zovri.";

/** Where a draft is; the order itself stays as it was. */
export function draftWords(mailbox: string, to: string | undefined, isDraft: boolean): string {
  const where = `It's in your ${mailbox} drafts${to ? `, to ${to}.` : ". Put in who it goes to."}`;
  const unplaced = isDraft ? ", and the order isn't placed until you mark it ordered" : "";
  return `${where} Read it over and send it from there. Nothing has been sent${unplaced}.`;
}

interface Sent {
  to: string[];
  cc?: string[];
  from: string;
  placed?: boolean;
}

/** Who has got an order, and what that has done. */
export const sentWords = ({ to, cc = [], from, placed }: Sent, isFromTeam: boolean): string =>
  joined(
    [
      `To ${to.join(", ")}${cc.length ? `, copying ${cc.join(", ")}` : ""}, from ${from}.`,
      !isFromTeam && "It's in your Sent items.",
      placed && "The order is placed.",
    ],
    " ",
  );
