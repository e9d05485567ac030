import type { NotificationSettings } from "@/records/notifications";
import type { HourRange } from "@/records/time";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { usePick } from "@/screen-kit/choosing/use-pick";
import { usePickHours } from "@/screen-kit/days/use-pick-hours";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { SwitchRow } from "@/screen-kit/switch-row";
import { useAction } from "@/screen-kit/use-action";
import { hoursWords } from "@/screen-kit/words";
import { changeSettings, switchEmails, switchNews } from "./settings-changes";

/** What buzzes, when the phone stays quiet, and what comes by e-mail. */
export function OnThisPhone({ settings }: { settings: NotificationSettings }) {
  const { level, levels = [], quiet, briefing, emailsStopped, news } = settings;
  const hours = hoursWords(quiet ?? undefined);
  const pick = usePick();
  const pickQuiet = usePickQuiet(quiet);
  const pickLevel = () =>
    pick({ title: "What buzzes your phone", options: optionsOf(levels, level) }, (key) =>
      changeSettings({ level: key }),
    );
  return (
    <Section title="On this phone">
      <Rows>
        <Row whole title="What buzzes" subtitle={labelOf(levels, level)} onPress={pickLevel} />
        <Row whole title="Quiet hours" subtitle={hours ? `${hours}, except urgent ones` : "None"} onPress={pickQuiet} />
        <EmailRow settings={settings} />
        {briefing !== undefined && (
          <SwitchRow
            whole
            title="Emails from Zovri"
            subtitle={
              emailsStopped
                ? "Stopped: nothing is emailed to you. Everything still shows here."
                : "Off stops every email: the briefing and notifications"
            }
            on={!emailsStopped}
            onChange={switchEmails}
          />
        )}
        {briefing !== undefined && (
          <SwitchRow
            whole
            title="Daily briefing"
            subtitle="Each morning and evening, and the week's, by email"
            on={!!briefing}
            onChange={(on) => changeSettings({ briefing: on })}
          />
        )}
        {!!(news?.gets || news?.stopped) && (
          <SwitchRow
            whole
            title="What's new in Zovri"
            spokenTitle="What's new in Zovri by email"
            subtitle={
              news.stopped
                ? "Stopped. What's new is always here, under Guides."
                : "A short email on Tuesdays with what changed in Zovri"
            }
            on={!news.stopped}
            onChange={(on) => switchNews(on, news.gets)}
          />
        )}
      </Rows>
    </Section>
  );
}

function EmailRow({ settings: { email, emailChoices = [], emailUrgent = false } }: { settings: NotificationSettings }) {
  const pick = usePick();
  if (!emailChoices.length)
    return (
      <SwitchRow
        whole
        title="Email me urgent ones too"
        subtitle="A job past its date or an install that isn't ready, by email as well"
        on={emailUrgent}
        onChange={(on) => changeSettings({ emailUrgent: on })}
      />
    );
  const pickEmail = () =>
    pick({ title: "Email", options: optionsOf(emailChoices, email) }, (key) => changeSettings({ email: key }));
  return <Row whole title="Email" subtitle={labelOf(emailChoices, email)} onPress={pickEmail} />;
}

type Choices = NotificationSettings["levels"];

const labelOf = (choices: Choices, chosen?: string) => choices.find(({ key }) => key === chosen)?.label;

const optionsOf = (choices: Choices, chosen?: string) =>
  choices.map(({ key, label, hint }) => ({ key, label, subtitle: hint, current: key === chosen }));

function usePickQuiet(quiet?: HourRange | null) {
  const choose = useChooser();
  const pickHours = usePickHours();
  return useAction(async () => {
    const set = {
      key: "set",
      label: quiet ? "Change the hours" : "Set quiet hours",
      subtitle: "Your phone stays quiet, except for urgent ones",
    };
    const none = { key: "none", label: "No quiet hours", destructive: true };
    const way = await choose({ title: "Quiet hours", options: quiet ? [set, none] : [set] });
    if (way === "none") changeSettings({ quiet: null });
    const hours = way === "set" && (await pickHours("Quiet from"));
    if (hours) changeSettings({ quiet: hours });
  }).run;
}
