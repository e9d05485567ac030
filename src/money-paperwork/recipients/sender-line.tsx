import { useState } from "react";
import type { MailSender } from "@/records/paper-mail";
import { Callout } from "@/screen-kit/callout";
import { TextAction } from "@/screen-kit/text-action";
import { openIntegrations } from "../papers/mailbox-drafts";
import { SheetBox, SheetLine } from "./sheet-box";

interface SenderLineProps {
  all: readonly MailSender[];
  /** Those that can be used now. */
  ready: readonly MailSender[];
  chosen?: MailSender;
  onChoose: (key: string) => void;
}

const TEAM = "zovri";

const SAYS: Record<string, string> = {
  zovri: "Your business's Zovri address. Replies come to your Zovri inbox.",
  gmail: "Your Gmail. It lands in your Sent items.",
  outlook: "Your Outlook. It lands in your Sent items.",
};

/** The address that an e-mail goes from, and the way to connect one's own. */
export function SenderLine({ all, ready, chosen, onChoose }: SenderLineProps) {
  const [isOpen, setOpen] = useState(false);
  const hasOwn = ready.some(({ key }) => key !== TEAM);
  const again = all.find(({ key, state }) => key !== TEAM && state === "reconnect")?.address;
  return (
    <>
      {chosen && (
        <SheetBox title="From">
          <SheetLine
            icon={chosen.key === TEAM ? "business-outline" : "person-outline"}
            title={chosen.address}
            words={SAYS[chosen.key] ?? SAYS.outlook}
            end={ready.length > 1 ? (isOpen ? "Done" : "Change") : undefined}
            onPress={ready.length > 1 ? () => setOpen(!isOpen) : undefined}
          />
          {isOpen &&
            ready.map(({ key, address }) => (
              <SheetLine
                key={key}
                title={address}
                chosen={key === chosen.key}
                onPress={() => {
                  onChoose(key);
                  setOpen(false);
                }}
              />
            ))}
        </SheetBox>
      )}
      {!hasOwn && (
        <Callout tone="warning" actions={<TextAction label="Open the website" onPress={openIntegrations} />}>
          {connectWords(chosen, again)}
        </Callout>
      )}
    </>
  );
}

function connectWords(chosen?: MailSender, again?: string): string {
  if (chosen) {
    const until = `Until then it goes from ${chosen.address}.`;
    return again
      ? `Connect ${again} again on the website to send from your own email. ${until}`
      : `Connect your Gmail or Outlook on the website to send from your own email. ${until}`;
  }
  return again
    ? `Connect ${again} again on the website (Settings, Integrations), then send it from here.`
    : "Your email isn't connected, and your business has no Zovri address yet. Connect Gmail or Outlook on the website (Settings, Integrations), then send it from here.";
}
