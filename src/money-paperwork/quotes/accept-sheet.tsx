import { useRef, useState } from "react";
import type { TextInput } from "react-native";
import { showAlert } from "@/platform/alert";
import type { Quote } from "@/records/quotes";
import { Button } from "@/screen-kit/button";
import { Field } from "@/screen-kit/field";
import { Sheet } from "@/screen-kit/sheet";
import { useAction } from "@/screen-kit/use-action";
import { useNow } from "@/screen-kit/use-now";
import { day, money } from "@/screen-kit/words";
import { gstWords } from "../gst/gst-words";
import { acceptQuote } from "./decide-once";

interface AcceptSheetProps {
  quote: Quote;
  jobId: string;
  onClose: () => void;
}

/** For when the customer has said yes by phone or e-mail. */
export function AcceptSheet({ quote, jobId, onClose }: AcceptSheetProps) {
  const { reference, total, gst, expired, validUntil } = quote;
  const now = useNow();
  const [name, setName] = useState("");
  const [po, setPo] = useState("");
  const poField = useRef<TextInput>(null);

  const accepting = useAction(async () => {
    const accepted = await acceptQuote(quote, jobId, { name: name.trim(), po: po.trim() });
    const { deposit } = accepted;
    onClose();
    const drafted = deposit && ` and a ${money(deposit.total, true)} deposit invoice is drafted for checking`;
    showAlert(
      `${accepted.reference} accepted`,
      `The job is In progress${drafted ?? ""}. Nothing has been sent to the customer.`,
    );
  });

  const held = expired && validUntil ? ` It held until ${day(validUntil, now)}, so check the prices still stand.` : "";
  return (
    <Sheet
      title={`Mark ${reference} accepted`}
      subtitle={`For when they said yes by phone or email. The job goes to In progress at ${money(total)}${gstWords(Boolean(gst)).withGst}.${held}`}
      changed={!!(name.trim() || po.trim())}
      busy={accepting.busy}
      onClose={onClose}
      footer={
        <>
          <Button label="Cancel" kind="secondary" disabled={accepting.busy} onPress={onClose} />
          <Button label="Mark accepted" busy={accepting.busy} onPress={accepting.run} />
        </>
      }
    >
      <Field
        label="Who said yes (optional)"
        placeholder="Their name"
        value={name}
        onChangeText={setName}
        autoCapitalize="words"
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => poField.current?.focus()}
      />
      <Field
        ref={poField}
        label="Their order number (optional)"
        placeholder="PO number"
        value={po}
        onChangeText={setPo}
        autoCapitalize="characters"
        autoCorrect={false}
        hint="Goes on the job, and on its invoices."
      />
    </Sheet>
  );
}
