import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { Empty } from "@/screen-kit/screen-states";
import { useVoiceOfScreen } from "../call-voice";
import { PhonePage } from "../phone-page";
import { isMissed } from "../recents";
import { useRecents } from "../use-recents";
import { VoicemailCard } from "./voicemail-card";

/** What the assistant had to say when nobody picked up. */
export function VoicemailTab() {
  const read = useRecents(isMissed);
  const refresh = useRefresh(read);
  useVoiceOfScreen();

  return (
    <PhonePage title="Voicemail">
      <Loaded read={read}>
        {(recents) => (
          <Page {...refresh}>
            {recents.map(
              (recent) => recent.kind === "ring" && <VoicemailCard key={recent.ring._id} ring={recent.ring} />,
            )}
            {!recents.length && (
              <Empty
                icon="recording-outline"
                title="No messages"
                body="When Zovri rings about something urgent and you can't pick up, what it had to say is written here."
              />
            )}
          </Page>
        )}
      </Loaded>
    </PhonePage>
  );
}
