import { refreshReads } from "@/app-frame/reading/query-cache";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { showAlert } from "@/platform/alert";
import type { DocumentLinkViews } from "@/records/paper-mail";
import { confirm } from "@/screen-kit/dialogs";
import { TextAction } from "@/screen-kit/text-action";
import { useAction } from "@/screen-kit/use-action";
import { linkNow, type PagePaper, pageAddress, shareAddress } from "./page-link";

interface CustomerPageLinkProps {
  kind: PagePaper;
  id: string;
  jobId: string;
  reference: string;
  /** "the job" where it has no name. */
  jobName: string;
  link?: DocumentLinkViews | null;
}

/** Shares the customer's page of a quote or invoice, or turns it off. */
export function CustomerPageLink({ kind, id, jobId, reference, jobName, link }: CustomerPageLinkProps) {
  const sharing = useAction(async () => {
    const url = await pageAddress(kind, id);
    // The link shows beside the paper by the time the share sheet has closed.
    void refreshReads();
    await shareAddress(kind, url, reference, jobName);
  });
  const turningOff = useAction(async () => {
    const isSure = await confirm(
      `Turn off the link to ${reference}?`,
      `Anyone who has it will see that it's no longer available, and to ask you for a new one. The ${kind} itself doesn't change.`,
      "Turn it off",
    );
    if (!isSure) return;
    await save("documentLinks:turnOff", kind === "quote" ? { quoteId: id } : { invoiceId: id }).catch(
      didItLand(async () => !(await linkNow(kind, id, jobId))),
    );
    showAlert(`The link to ${reference} is off`);
  });
  return (
    <>
      <TextAction
        label={sharing.busy ? "Getting the link…" : "Share link"}
        icon="link-outline"
        busy={sharing.busy}
        onPress={sharing.run}
      />
      {link && (
        <TextAction
          label={turningOff.busy ? "Turning off…" : "Turn off link"}
          danger
          busy={turningOff.busy}
          onPress={turningOff.run}
        />
      )}
    </>
  );
}
