import { useState } from "react";
import { showAlert } from "@/platform/alert";
import type { EmailPreview } from "@/records/paper-mail";
import { Button } from "@/screen-kit/button";
import { Field } from "@/screen-kit/field";
import { Hint } from "@/screen-kit/hint";
import { Sheet } from "@/screen-kit/sheet";
import { TextAction } from "@/screen-kit/text-action";
import { CheckStep } from "./check-step";
import type { EmailPart } from "./email-part";
import { fromWhere, notWhole, type SendRequest, sendLabel, shortName } from "./recipient-entries";
import { RecipientLists } from "./recipient-lists";
import { ReplyLine } from "./reply-line";
import { SenderLine } from "./sender-line";
import { type AnswerTo, useRecipients } from "./use-recipients";

interface RecipientsSheetProps {
  title: string;
  subtitle?: string;
  /** Whose addresses count as known: "Southern Acrylics'". */
  knownAs?: string;
  preview: EmailPreview;
  answer?: AnswerTo;
  email?: EmailPart;
  sending?: boolean;
  onClose: () => void;
  onSend: (request: SendRequest) => void;
}

/**
 * Checks the e-mail of a paper with the user before it goes: who gets it, from which address, what it answers and what it
 * says. It sends nothing itself.
 */
export function RecipientsSheet({
  title,
  subtitle,
  knownAs,
  preview,
  answer,
  email,
  sending = false,
  onClose,
  onSend,
}: RecipientsSheetProps) {
  const recipients = useRecipients(email ? { ...preview, subject: email.subject, body: email.body } : preview, answer);
  const { target, chosen, subject, body, isJustContact } = recipients;
  const senders = email?.senders.filter(({ state }) => state === "ready") ?? [];
  const [senderKey, setSenderKey] = useState(email?.sender);
  const sender = senders.find(({ key }) => key === senderKey) ?? senders[0];
  const [isChecking, setChecking] = useState(false);
  const [isTried, setTried] = useState(false);

  const request: SendRequest = {
    ...chosen,
    ...(target && { replyToMessageId: target.messageId }),
    subject: subject.trim(),
    ...(email && { body, via: sender?.key }),
  };
  const maySend = chosen.to.length > 0 && (!email || (sender !== undefined && request.subject !== ""));

  function goOn() {
    const { isHalfTyped, typed } = recipients;
    if (isHalfTyped) showAlert("Someone else's email address", notWhole(typed.address));
    else if (email) setChecking(true);
    else onSend(request);
  }

  if (email && sender && isChecking)
    return (
      <CheckStep
        title={title}
        request={request}
        from={sender.address}
        target={target}
        attachment={email.attachment?.name}
        knownAs={knownAs}
        sending={sending}
        isTried={isTried}
        onBack={() => setChecking(false)}
        onSend={() => {
          setTried(true);
          onSend(request);
        }}
      />
    );

  const { recipientsFrom, contactOnly = [] } = recipients.preview;
  return (
    <Sheet
      title={title}
      subtitle={subtitle ?? fromWhere(recipients.preview, isJustContact)}
      changed={recipients.isWritten}
      onClose={onClose}
      footer={
        <>
          <Button label="Cancel" kind="secondary" onPress={onClose} />
          <Button label={sendLabel(chosen)} disabled={!maySend} busy={sending} onPress={goOn} />
        </>
      }
    >
      {email && <SenderLine all={email.senders} ready={senders} chosen={sender} onChoose={setSenderKey} />}
      <ReplyLine recipients={recipients} />
      {recipientsFrom?.kind === "thread" && contactOnly.length > 0 && (
        <TextAction
          label={
            isJustContact
              ? `Put back everyone on ${shortName(recipientsFrom.who) || "the customer"}'s email`
              : "Just the job's contact"
          }
          onPress={recipients.flipContact}
        />
      )}
      <RecipientLists recipients={recipients} knownAs={knownAs} />
      {email && (
        <>
          <Field
            label="Subject"
            placeholder="What it's about"
            // Another e-mail to answer brings its own.
            editable={!recipients.opening}
            value={subject}
            onChangeText={recipients.writeSubject}
            hint={request.subject ? undefined : "The email needs a subject."}
          />
          <Field
            label="The email"
            value={body}
            onChangeText={recipients.writeBody}
            multiline
            style={{ minHeight: 180 }}
            hint={
              email.signed
                ? "Your signature is added as it goes."
                : "You haven't set a signature. Add one on the website in Settings."
            }
          />
          {email.attachment && (
            <>
              <Hint>{email.attachment.name}</Hint>
              <TextAction
                label="Look"
                accessibilityLabel={`Look at ${email.attachment.name}`}
                icon="document-attach-outline"
                onPress={email.attachment.onOpen}
              />
            </>
          )}
        </>
      )}
    </Sheet>
  );
}
