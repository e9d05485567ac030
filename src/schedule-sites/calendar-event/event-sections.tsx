import { useTeam } from "@/app-frame/use-team";
import type { IconName } from "@/platform/icon-name";
import type { CalendarEvent, EventVisibility } from "@/records/calendar-events";
import { SOMEONE, type StaffRef } from "@/records/staff";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { Icon } from "@/screen-kit/icon";
import { isNoJob } from "@/screen-kit/jobs/use-pick-job";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { RemoveButton } from "@/screen-kit/saving/remove-button";
import { Section } from "@/screen-kit/section";
import { SwitchRow } from "@/screen-kit/switch-row";
import { useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { useChooseJob } from "../todos/use-todo-pickers";
import type { EventValues } from "./event-values";

/** A part of the form, which shows and changes some of its values. */
export interface EventPartProps {
  values: EventValues;
  set: (changes: Partial<EventValues>) => void;
}

function Glyph({ name }: { name: IconName }) {
  const { muted } = useTheme();
  return <Icon name={name} size={20} color={muted} />;
}

/** Who is on it. `event` names those who have left the team since. */
export function PeopleSection({ values: { people }, set, event }: EventPartProps & { event?: CalendarEvent }) {
  const { team, everyone } = useTeam();
  const choose = useChooser();
  const { run: addPerson } = useAction(async () => {
    const others = (all: StaffRef[]) => all.filter((one) => !one.me && !people.includes(one.userId));
    const picked = await choose({
      title: "Add someone from the team",
      placeholder: "Name",
      empty: "Everyone's on it already.",
      options: [],
      reading: {
        words: "Loading the team…",
        options: async () => others(await everyone()).map(({ userId, name }) => ({ key: userId, label: name })),
      },
    });
    if (picked) set({ people: [...people, picked] });
  });
  const nameOf = (id: string) =>
    [...team, ...(event?.people ?? [])].find(({ userId, name }) => userId === id && name)?.name ?? SOMEONE;
  return (
    <Section title="People">
      <Rows>
        {people.map((userId) => (
          <Row
            key={userId}
            left={<Glyph name="person-outline" />}
            title={nameOf(userId)}
            whole
            right={
              <RemoveButton
                label={`Take ${nameOf(userId)} off`}
                onPress={() => set({ people: people.filter((other) => other !== userId) })}
              />
            }
          />
        ))}
        <Row
          left={<Glyph name="person-add-outline" />}
          title={people.length ? "Add someone else" : "Add people from the team"}
          subtitle={people.length ? undefined : "They'll see it on their calendar and get a notification"}
          whole
          onPress={addPerson}
        />
      </Rows>
    </Section>
  );
}

export function JobSection({ values: { job }, set }: EventPartProps) {
  const chooseJob = useChooseJob("Which job is it for?");
  const { run: pickJob } = useAction(async () => {
    const picked = await chooseJob(job?.id);
    if (picked) set({ job: isNoJob(picked) ? undefined : { id: picked.key, name: picked.name } });
  });
  return (
    <Section title="Job">
      <Row
        left={<Glyph name="folder-open-outline" />}
        title={job?.name ?? "Which job is it for? (optional)"}
        subtitle={job && "Tap to change or take it off"}
        whole
        onPress={pickJob}
      />
    </Section>
  );
}

/** Whether it is an install, and who sees it. */
export function VisibilitySection({ values: { install, job, visibility, people }, set }: EventPartProps) {
  const { primary } = useTheme();
  const choices: { key: EventVisibility; icon: IconName; title: string; subtitle: string }[] = [
    {
      key: "private",
      icon: "lock-closed-outline",
      title: "Private",
      subtitle: people.length ? "You and the people on it" : "Just you",
    },
    { key: "team", icon: "people-outline", title: "The whole team", subtitle: "Everyone in the business" },
  ];
  return (
    <>
      <Section>
        <SwitchRow
          left={<Glyph name="hammer-outline" />}
          title="It's an install"
          subtitle={job ? "Goes on the job as one of its install days." : "Shown as an Install on the calendar."}
          whole
          on={install}
          onChange={(on) => set({ install: on })}
        />
      </Section>
      <Section title="Who sees it?">
        <Rows>
          {choices.map(({ key, icon, ...words }) => (
            <Row
              key={key}
              {...words}
              left={<Glyph name={icon} />}
              accessibilityRole="radio"
              aria-checked={key === visibility}
              right={key === visibility ? <Icon name="checkmark" size={20} color={primary} /> : undefined}
              chevron={false}
              onPress={() => set({ visibility: key })}
            />
          ))}
        </Rows>
      </Section>
    </>
  );
}
