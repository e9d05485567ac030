/*
 * Asks whether a quote was turned down and records it with an optional reason. Typing fills
 * `reason`, the danger button runs `declining`, and that waits for `declineQuote` before it closes
 * the sheet and shows an alert. While it runs, the buttons, the field and the sheet are all told
 * that it is busy.
 */
import { useState } from "react";
import { showAlert } from "@/platform/alert";
import type { Quote } from "@/records/quotes";
import { Button } from "@/screen-kit/button";
import { Field } from "@/screen-kit/field";
import { Sheet } from "@/screen-kit/sheet";
import { useAction } from "@/screen-kit/use-action";
import { declineQuote } from "./decide-once";

interface DeclineSheetProps {
  quote: Quote;
  jobId: string;
  onClose: () => void;
}

/** For when the customer has said no. */
export function DeclineSheet({ quote, jobId, onClose }: DeclineSheetProps) {
  const { reference } = quote;
  const [reason, setReason] = useState("");
  const declining = useAction(async () => {
    // Awaited first, so a failure skips the closing and the alert, and the typed reason stays in
    // the sheet for another try. A reason of nothing but blanks goes on as an empty string.
    await declineQuote(quote, jobId, reason.trim());
    onClose();
    showAlert(
      `${reference} marked turned down`,
      "It stays on the job, marked turned down. The job is where it was, so you can decide what's next.",
    );
  });
  return (
    <Sheet
      title={`Mark ${reference} turned down?`}
      subtitle="For when the customer said no. The quote stays on the job, marked turned down, and the job stays where it is. Nothing is sent to the customer."
      changed={!!reason.trim()}
      busy={declining.busy}
      onClose={onClose}
      footer={
        <>
          <Button label="Cancel" kind="secondary" disabled={declining.busy} onPress={onClose} />
          <Button label="Mark turned down" kind="danger" busy={declining.busy} onPress={declining.run} />
        </>
      }
    >
      <Field
        label="Why (optional)"
        placeholder="Too dear, went elsewhere, not going ahead"
        editable={!declining.busy}
        value={reason}
        onChangeText={setReason}
      />
    </Sheet>
  );
}
