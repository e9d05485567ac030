import { useState } from "react";
import { save } from "@/app-frame/saving/save";
import { useAddOnce } from "@/app-frame/saving/use-add-once";
import type { FloorNote } from "@/records/floor";
import { Button } from "@/screen-kit/button";
import { Field } from "@/screen-kit/field";
import { Sheet } from "@/screen-kit/sheet";
import { useAction } from "@/screen-kit/use-action";
import { notesNow } from "./step-now";

interface NoteSheetProps {
  stepId: string;
  /** What the step is called. */
  name: string;
  /** Those that it has already. */
  notes: FloorNote[];
  onClose: () => void;
  onSaved: () => void;
}

/** A note on a step, for the next person who works on it. */
export function NoteSheet({ stepId, name, notes, onClose, onSaved }: NoteSheetProps) {
  const [text, type] = useState("");
  const note = text.trim();
  const additions = useAddOnce({
    read: () => notesNow(stepId),
    idOf: ({ at, note }) => `${at} ${note}`,
    isFrom: (entry, sent: string) => entry.note === sent,
  });
  const { run, busy } = useAction(async () => {
    const send = () => save("routes:note", { stepId, note });
    const added = await additions.add(note, send, notes);
    // What a lost try has left may not be what stands there by now.
    if (added.entry && added.sent !== note) await additions.add(note, send);
    onSaved();
  });
  return (
    <Sheet
      title={`Note on ${name}`}
      subtitle="Everyone working on this piece sees it, here and on the job."
      changed={!!note}
      busy={busy}
      onClose={onClose}
      footer={
        <>
          <Button label="Cancel" kind="secondary" disabled={busy} onPress={onClose} />
          <Button label="Add note" disabled={!note} busy={busy} onPress={run} />
        </>
      }
    >
      <Field
        label="What should the next person know?"
        placeholder="Head strike on sheet 3, reran it"
        value={text}
        onChangeText={type}
        multiline
        autoFocus
      />
    </Sheet>
  );
}
