import { useRpc } from "@/app-frame/reading/use-rpc";
import type { NotificationSettings } from "@/records/notifications";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { SwitchRow } from "@/screen-kit/switch-row";
import { OnThisPhone } from "./on-this-phone";
import { RingMyPhone } from "./ring-my-phone";
import { switchKind } from "./settings-changes";

/** What reaches the user, and when. */
export function MyNotifications() {
  const read = useRpc("notifications:mine");
  return (
    <Page>
      <Loaded read={read}>
        {(settings) => (
          <>
            <OnThisPhone settings={settings} />
            <RingMyPhone />
            <KindsThatBuzz settings={settings} />
          </>
        )}
      </Loaded>
    </Page>
  );
}

function KindsThatBuzz({ settings: { muted = [], hearsKinds } }: { settings: NotificationSettings }) {
  const all = useRpc("notifications:rules").data?.kinds ?? [];
  const kinds = all.filter(({ key, urgency }) => urgency !== "urgent" && (!hearsKinds || hearsKinds.includes(key)));
  if (!kinds.length) return null;
  return (
    <Section title="Kinds that buzz">
      <Rows>
        {kinds.map(({ key, label }, index) => (
          <SwitchRow
            key={key}
            whole
            title={label}
            subtitle={index === 0 ? "Off still shows on your Notifications list" : undefined}
            on={!muted.includes(key)}
            onChange={(on) => switchKind(key, on)}
          />
        ))}
      </Rows>
    </Section>
  );
}
