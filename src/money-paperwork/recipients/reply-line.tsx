import { useState } from "react";
import type { ReplyChoice } from "@/records/paper-mail";
import { joined } from "@/words/joined";
import { mailDay } from "./recipient-entries";
import { SheetBox, SheetLine } from "./sheet-box";
import type { Recipients } from "./use-recipients";

/** Which of the customer's e-mails this one answers. */
export function ReplyLine({ recipients }: { recipients: Recipients }) {
  const [isOpen, setOpen] = useState(false);
  const { target, preview, opening, answerOther, answerNone } = recipients;
  const choices = preview.replyChoices ?? [];
  if (!target && !choices.length) return null;
  const close = () => setOpen(false);
  const endOf = ({ messageId, at }: ReplyChoice) => {
    if (messageId === opening) return "Opening…";
    return messageId === target?.messageId ? "Answering" : mailDay(at);
  };
  return (
    <SheetBox title="Reply to">
      <SheetLine
        icon={target ? "arrow-undo-outline" : "mail-outline"}
        title={target ? joined([target.from || "Their email", mailDay(target.at)]) : "A new email, not a reply"}
        words={target ? target.subject || "No subject" : "To the same people, in a thread of its own"}
        end={isOpen ? "Done" : "Change"}
        onPress={() => setOpen(!isOpen)}
      />
      {isOpen &&
        choices.map((choice) => (
          <SheetLine
            key={choice.messageId}
            title={choice.from?.name || choice.from?.email || "Their email"}
            words={joined([choice.subject || "No subject", choice.snippet], "\n")}
            end={endOf(choice)}
            onPress={() => answerOther(choice, close)}
          />
        ))}
      {isOpen && (
        <SheetLine
          title="New email (not a reply)"
          onPress={() => {
            answerNone();
            close();
          }}
        />
      )}
    </SheetBox>
  );
}
