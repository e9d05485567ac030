/*
 * Offers the actions that the may flags allow for an invoice, in two groups: printing, sending,
 * sharing and bringing back on one side, deleting, changing and cancelling on the other. Printing,
 * mailing and deleting are run by hooks or callers outside and only started here, while cancelling
 * and changing get their busy state in this component. Each button shows its own progress in its
 * label.
 */
import { StyleSheet, View } from "react-native";
import type { Invoice } from "@/records/invoices";
import { TextAction } from "@/screen-kit/text-action";
import { space } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { CustomerPageLink } from "../papers/customer-page-link";
import { cancelIt, changeIt } from "./change-invoice";
import type { useInvoicePapers } from "./use-invoice-papers";
import type { whatMayBeDone } from "./what-may-be-done";

interface InvoiceActionsProps {
  invoice: Invoice;
  jobId: string;
  jobName: string;
  /**
   * Decides only which buttons appear. The wording, such as Print draft, comes from the invoice's
   * status.
   */
  may: ReturnType<typeof whatMayBeDone>;
  papers: ReturnType<typeof useInvoicePapers>;
  /**
   * The caller holds the run and its busy state; here they only drive the button. The same goes
   * for deleting.
   */
  mail: { run: () => void; busy: boolean };
  deleting: { run: () => void; busy: boolean };
  /**
   * Passed on to cancelIt, which then adds to its question that the job goes back to To invoice.
   */
  reopensJob: boolean;
  /**
   * The reference of a draft that the job already has. It is passed to changeIt, which refuses to
   * open a second one.
   */
  draftOnJob?: string;
}

/** What else can be done with an invoice. */
export function InvoiceActions(props: InvoiceActionsProps) {
  const { invoice, jobId, jobName, may, papers, mail, deleting, reopensJob, draftOnJob } = props;
  const { _id: id, reference, status, customerPage } = invoice;
  const { printing, drafting } = papers;
  // Also covers the time the question is open, as cancelIt waits for the answer before it saves.
  const cancelling = useAction(() => cancelIt(invoice, jobId, reopensJob));
  // Bring back and Change invoice share this one action, so both would show as busy together.
  // changeIt itself tells the two apart by the invoice's status and words its question to match.
  const changing = useAction(() => changeIt(invoice, jobId, draftOnJob));
  return (
    <View style={styles.actions}>
      <View style={styles.side}>
        {may.print && (
          <TextAction
            label={printing.busy ? "Getting it ready…" : status === "draft" ? "Print draft" : "Print or share"}
            icon="share-outline"
            busy={printing.busy}
            onPress={printing.run}
          />
        )}
        {may.send && (
          <>
            <TextAction
              label={mail.busy ? "Sending…" : "Send from Zovri"}
              icon="send-outline"
              busy={mail.busy}
              onPress={mail.run}
            />
            <TextAction
              label={drafting.busy ? "Putting it in Outlook…" : "Put in Outlook"}
              icon="mail-outline"
              busy={drafting.busy}
              onPress={drafting.run}
            />
          </>
        )}
        {may.shareLink && (
          <CustomerPageLink
            kind="invoice"
            id={id}
            jobId={jobId}
            reference={reference}
            jobName={jobName}
            link={customerPage?.link}
          />
        )}
        {may.bringBack && (
          <TextAction
            label={changing.busy ? "Bringing it back…" : "Bring back to change"}
            icon="arrow-undo-outline"
            busy={changing.busy}
            onPress={changing.run}
          />
        )}
      </View>
      {(may.deleteDraft || may.change || may.cancel) && (
        <View style={[styles.side, styles.right]}>
          {may.deleteDraft && (
            <TextAction
              label={deleting.busy ? "Deleting…" : "Delete draft"}
              danger
              busy={deleting.busy}
              onPress={deleting.run}
            />
          )}
          {may.change && (
            <TextAction
              label={changing.busy ? "Opening…" : "Change invoice"}
              icon="create-outline"
              busy={changing.busy}
              onPress={changing.run}
            />
          )}
          {may.cancel && (
            <TextAction
              label={cancelling.busy ? "Cancelling…" : "Cancel invoice"}
              danger
              busy={cancelling.busy}
              onPress={cancelling.run}
            />
          )}
        </View>
      )}
    </View>
  );
}

/**
 * Both sides may grow, shrink and wrap, so on a narrow screen the second group moves below the
 * first. It stays at the right edge there, because its buttons are aligned to the end.
 */
const styles = StyleSheet.create({
  // Two rows of them lie so far apart that no thumb gets both.
  actions: { flexDirection: "row", flexWrap: "wrap", columnGap: space.lg, rowGap: space.xl, paddingVertical: space.sm },
  side: { flexGrow: 1, flexShrink: 1, flexDirection: "row", flexWrap: "wrap", columnGap: space.lg, rowGap: space.xl },
  /** What changes the invoice or ends it. */
  right: { justifyContent: "flex-end" },
});
