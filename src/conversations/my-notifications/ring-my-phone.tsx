import { openScreen } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { callsBuild } from "@/app-frame/ringing/call-ringing";
import type { Ring, RingSettings } from "@/records/ring";
import { Button } from "@/screen-kit/button";
import { usePickHours } from "@/screen-kit/days/use-pick-hours";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { Row, RowIcon } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { SwitchRow } from "@/screen-kit/switch-row";
import { space } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { hoursWords } from "@/screen-kit/words";
import { changeRings, type RingSwitches, testRing, turnRingsOff, turnRingsOn } from "./ring-changes";
import { switched } from "./settings-changes";
import { WeekRows } from "./week-rows";

/** Lets the assistant ring this phone about what can't wait. Where that isn't offered, nothing shows. */
export function RingMyPhone() {
  const { data: settings } = useRpc("calls:mine", callsBuild ? {} : null);
  usePushesOn(!!settings?.available);
  return settings?.available ? <RingSection settings={settings} /> : null;
}

function RingSection({ settings }: { settings: RingSettings }) {
  const { on, recent = [] } = settings;
  const turning = useAction((wanted: boolean) => (wanted ? turnRingsOn() : turnRingsOff()));
  const testing = useAction(testRing);
  const busy = turning.busy || testing.busy;
  // What one of them shows next is built on what the server has, so they rest until it is there.
  const { run: change, busy: saving } = useAction(changeRings);
  const switches = { settings, change, saving };
  return (
    <Section
      title="Ring my phone for urgent things"
      note="Zovri rings like a call and reads it out. Free: it's your phone's own voice."
    >
      <Rows>
        <SwitchRow
          whole
          left={<RowIcon icon="call-outline" />}
          title="Ring this phone"
          subtitle={on ? "On. Got it or Remind me stops it." : "Off"}
          on={on}
          disabled={busy || saving}
          onChange={turning.run}
        />
        {on && <KindRows {...switches} />}
        {on && <NightRows {...switches} />}
        {on && <WeekRows {...switches} />}
        {on && (
          <Row
            whole
            title="Last rings"
            subtitle={recent.slice(0, 3).map(ringLine).join("\n") || "None yet"}
            onPress={() => openScreen("/call")}
          />
        )}
      </Rows>
      {on && (
        <Button
          label="Ring me now to test"
          icon="call"
          kind="soft"
          busy={busy}
          onPress={testing.run}
          style={{ margin: space.md }}
        />
      )}
    </Section>
  );
}

function KindRows({ settings: { kindsList = [], kinds = [] }, change, saving }: RingSwitches) {
  return (
    <Rows>
      {kindsList.map(({ key, label, hint }) => (
        <SwitchRow
          key={key}
          whole
          title={label}
          subtitle={hint}
          on={kinds.includes(key)}
          disabled={saving}
          onChange={(rings) => change((now) => ({ kinds: switched(now.kinds ?? [], key, rings) }))}
        />
      ))}
    </Rows>
  );
}

function NightRows({ settings: { night, quiet }, change, saving }: RingSwitches) {
  const pickHours = usePickHours();
  const hours = hoursWords(quiet);
  const { run: pickQuiet } = useAction(async () => {
    const hours = await pickHours("Don't ring from");
    if (hours) await changeRings({ quiet: hours });
  });
  return (
    <Rows>
      <Row
        whole
        left={<RowIcon icon="moon-outline" />}
        title="Not at night"
        subtitle={night ? "Rings at night too" : hours && `${hours}, in the business's time`}
        onPress={night ? undefined : pickQuiet}
      />
      <SwitchRow
        whole
        title="Ring me even at night"
        subtitle="For something that really can't wait until morning"
        on={night}
        disabled={saving}
        onChange={(rings) => change({ night: rings })}
      />
    </Rows>
  );
}

const RING_STATUS_WORDS: Record<string, string> = {
  ringing: "ringing",
  answered: "picked up",
  declined: "declined",
  missed: "missed",
  failed: "didn't reach the phone",
};

const LONGEST = 60;

/** "Zovri here. Nobody is on tomorrow's install: missed". */
export function ringLine({ kind, said = "", status }: Ring): string {
  // By whole characters, so that none is cut in half.
  const about = kind === "test" ? "Test call" : [...said].slice(0, LONGEST).join("");
  return `${about}: ${RING_STATUS_WORDS[status] ?? status}`;
}
