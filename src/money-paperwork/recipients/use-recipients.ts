import { useState } from "react";
import { readNow } from "@/app-frame/reading/use-rpc";
import type { EmailPreview, MailRecipient, ReplyChoice, ReplyTarget } from "@/records/paper-mail";
import { useAction } from "@/screen-kit/use-action";
import {
  greeting,
  isSameAddress,
  justTheContact,
  type RecipientEntry,
  sendingTo,
  startFrom,
  typedPerson,
  withPerson,
} from "./recipient-entries";

/** Where to look another e-mail up that a paper can answer. */
export type AnswerTo = { jobId: string; kind: "quote" | "invoice"; invoiceId?: string };

const NOTHING_TYPED = { address: "", isRefused: false };

/** Who an e-mail goes to, what it answers and what it says, while the user checks it. */
export function useRecipients(first: EmailPreview, answer?: AnswerTo) {
  const [preview, setPreview] = useState(first);
  const [target, setTarget] = useState<ReplyTarget | undefined>(first.replyTo);
  const [entries, setEntries] = useState<RecipientEntry[]>(() => startFrom(first));
  const [isJustContact, setJustContact] = useState(false);
  const [subject, setSubject] = useState((first.replyTo && first.replySubject) || first.subject);
  const [body, setBody] = useState(first.body);
  /** The user has written in the e-mail. */
  const [isWritten, setWritten] = useState(false);
  const [opening, setOpening] = useState<string>();
  const [typed, setTyped] = useState(NOTHING_TYPED);
  const typedOne = typedPerson(typed.address, preview);

  const restart = (from: EmailPreview) => {
    setEntries(startFrom(from));
    setJustContact(false);
  };
  const { run: answerOther } = useAction(async ({ messageId }: ReplyChoice, done: () => void) => {
    if (!answer) return;
    setOpening(messageId);
    const other = await readNow("documents:replyTo", { ...answer, messageId }).finally(() => setOpening(undefined));
    const { greet, ...prepared } = other;
    const next = { ...preview, people: undefined, to: [], cc: [], ...prepared, copies: preview.copies };
    setPreview(next);
    setTarget(prepared.replyTo);
    setSubject(prepared.replySubject || first.subject);
    setBody((words) => greeting(words, greet));
    restart(next);
    done();
  });

  return {
    preview,
    entries,
    target,
    opening,
    subject,
    writeSubject(words: string) {
      setSubject(words);
      setWritten(true);
    },
    body,
    writeBody(words: string) {
      setBody(words);
      setWritten(true);
    },
    isWritten,
    isJustContact,
    /** With whoever is typed and not added: left off, they would be missed only once it has gone. */
    chosen: sendingTo(typedOne ? withPerson(entries, typedOne) : entries),
    isHalfTyped: !typedOne && typed.address.trim() !== "",
    tick: (entry: RecipientEntry) =>
      setEntries(entries.map((other) => (isSameAddress(other, entry) ? { ...other, on: !other.on } : other))),
    add: (person: MailRecipient) => setEntries(withPerson(entries, person)),
    typed,
    type: (address: string) => setTyped({ address, isRefused: false }),
    /** Adds whoever the typed address belongs to. */
    addTyped() {
      if (!typed.address.trim()) return;
      if (typedOne) setEntries(withPerson(entries, typedOne));
      setTyped(typedOne ? NOTHING_TYPED : { ...typed, isRefused: true });
    },
    answerOther,
    answerNone() {
      setTarget(undefined);
      setSubject(first.subject);
    },
    flipContact() {
      if (isJustContact) return restart(preview);
      setEntries(justTheContact(entries, preview.contactOnly ?? []));
      setJustContact(true);
    },
  };
}

export type Recipients = ReturnType<typeof useRecipients>;
