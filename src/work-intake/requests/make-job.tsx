import { useState } from "react";
import type { JobCandidate } from "@/records/job-candidates";
import type { Numbering } from "@/records/numbering";
import { Button } from "@/screen-kit/button";
import { Field } from "@/screen-kit/field";
import { useLeadOn } from "@/screen-kit/page/use-lead-on";
import { Sheet } from "@/screen-kit/sheet";
import { useAction } from "@/screen-kit/use-action";
import { counted } from "@/words/counted";
import { useNextNumbers } from "../use-next-numbers";
import { makeJobOf } from "./make-job-of";
import { ReadFromMail } from "./read-from-mail";
import { sendersOf } from "./request-words";
import { useMailReading } from "./use-mail-reading";

interface MakeJobProps {
  candidate: JobCandidate;
  onClose: () => void;
  /** Opens the job that was made. Whoever has gone elsewhere meanwhile stays there. */
  open: (jobId: string) => void;
}

/** Makes a request a job, with the lines that are read out of its e-mails meanwhile. */
export function MakeJob({ candidate, onClose, open }: MakeJobProps) {
  const leadOn = useLeadOn();
  const [opened] = useState(candidate.title ?? "");
  const [typed, setTyped] = useState(opened);
  const name = typed.trim();
  const reading = useMailReading(candidate);
  const isReading = !!reading?.step;
  const { run: make, busy } = useAction(async () => {
    if (!name || isReading) return;
    const jobId = await makeJobOf(candidate, name, reading?.job);
    onClose();
    leadOn(() => open(jobId));
  });
  const next = useNextNumbers(busy);
  return (
    <Sheet
      title="Make this a job"
      subtitle={whatHappens(candidate, next)}
      changed={typed !== opened}
      busy={busy}
      onClose={onClose}
      footer={
        <>
          <Button label="Cancel" kind="secondary" disabled={busy} onPress={onClose} />
          <Button
            label={isReading ? "Reading…" : "Make the job"}
            busy={isReading || busy}
            disabled={!name}
            onPress={make}
          />
        </>
      }
    >
      <Field
        label="Job name"
        goesOn={isReading}
        placeholder="e.g. Shopfront signage"
        hint="What everyone will call it, on the job and the quote."
        value={typed}
        onChangeText={setTyped}
        returnKeyType="done"
        onSubmitEditing={make}
      />
      {reading && <ReadFromMail {...reading} />}
    </Sheet>
  );
}

function whatHappens(request: JobCandidate, next?: Numbering): string {
  const { messageCount = 0 } = request;
  // With quote numbers of their own, the next job number goes to whichever quote is accepted next.
  const number = next?.quotes === "own" ? `Q${next.nextQuote ?? 1}` : next?.number;
  const takes = number === undefined ? "" : `It takes the next number, ${number}. `;
  const senders = sendersOf(request).join(", ");
  const filed =
    messageCount === 1 ? "Its email is filed on it" : `Its ${counted(messageCount, "email")} are filed on it`;
  return `${takes}${filed}${senders && `, for ${senders}`}.`;
}
