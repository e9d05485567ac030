/*
 * Shows the staff on a job, those who have to do with it but aren't on it, and how much the
 * present user hears about it. One read, `jobPeople:get`, feeds all of it, and its `mayChange`
 * decides whether anything about the staff can be tapped. Changes to the list go through
 * `useChangePeople`, while the user's own notifications are saved by `follow` and don't depend on
 * `mayChange`.
 */
import { StyleSheet, Text } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { type JobPeopleInfo, partWord, type SeenPerson } from "@/records/job-people";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { Icon } from "@/screen-kit/icon";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { RemoveButton } from "@/screen-kit/saving/remove-button";
import { Section } from "@/screen-kit/section";
import { TextAction } from "@/screen-kit/text-action";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { followOptions, followWords, personWords } from "./person-words";
import { useChangePeople } from "./use-change-people";

interface JobPeopleProps {
  jobId: string;
}

/** The staff on the job, and how much each user hears about it. */
export function JobPeople({ jobId }: JobPeopleProps) {
  const info = useRpc("jobPeople:get", { jobId }).data;
  usePushesOn(!!info);
  // False until the answer is in, so nobody is offered a change before it is known that they may
  // make it.
  const mayChange = !!info?.mayChange;
  const { add, takeOff, putOn, isLoading, busy } = useChangePeople(jobId, mayChange);
  const { muted } = useTheme();
  // Stands after the hooks because React needs them to run in the same order on each render,
  // loaded or not.
  if (!info) return null;

  const { people, unassignedTo } = info;
  // The answer may come without this list, which then counts as empty.
  const seen = info.seen ?? [];
  // `busy` covers all changes together: while one runs, the remove buttons are disabled and the
  // action shows as busy. The action also waits for `isLoading`.
  return (
    <Section
      title="People on this job"
      action={
        mayChange && (
          <TextAction label="Add" accessibilityLabel="Put someone on the job" busy={busy || isLoading} onPress={add} />
        )
      }
    >
      <Rows>
        {people.map((person) => (
          <Row
            key={person._id}
            left={<OnJobIcon groupId={person.groupId} color={muted} />}
            title={person.name}
            subtitle={personWords(person)}
            right={
              mayChange && (
                <RemoveButton
                  label={`Take ${person.name} off the job`}
                  disabled={busy}
                  onPress={() => takeOff(person)}
                />
              )
            }
          />
        ))}
        {seen.map((person) => (
          <SeenRow key={person.key} person={person} onPutOn={mayChange ? () => putOn(person) : undefined} />
        ))}
        {people.length === 0 && (
          <Nobody unassignedTo={unassignedTo} anyoneSeen={seen.length > 0} mayChange={mayChange} />
        )}
        <Hearing jobId={jobId} info={info} />
      </Rows>
    </Section>
  );
}

/** Somebody who has to do with the job, to put on it with a tap. */
function SeenRow({ person, onPutOn }: { person: SeenPerson; onPutOn?: () => void }) {
  const { faint, primary } = useTheme();
  const { name, part, why = [] } = person;
  // The part comes first and the reasons follow, parted by dots; without reasons the part stands
  // alone. The plus and the press handler depend on the same `onPutOn`, so a row never shows one
  // without the other. The chevron is off, as a tap puts the person on the job and doesn't lead to
  // a page.
  return (
    <Row
      left={<OnJobIcon groupId={person.groupId} color={faint} />}
      title={name}
      subtitle={[partWord(part), ...why].join(" · ")}
      right={onPutOn && <Icon name="add-circle-outline" size={ICON} color={primary} />}
      onPress={onPutOn}
      chevron={false}
    />
  );
}

/**
 * An entry is either a group or a single person, and `groupId` tells which.
 */
const OnJobIcon = ({ groupId, color }: { groupId?: string; color: string }) => (
  <Icon name={groupId ? "people-outline" : "person-outline"} size={ICON} color={color} />
);

interface NobodyProps {
  unassignedTo: string;
  anyoneSeen: boolean;
  mayChange: boolean;
}

/** Says who hears the job's news while nobody is on it. */
function Nobody({ unassignedTo, anyoneSeen, mayChange }: NobodyProps) {
  const { muted } = useTheme();
  // With no rows above it, this is a full row of its own. Once people are seen, their rows fill
  // the section and a footnote is enough.
  if (!anyoneSeen) return <Row whole title="Nobody yet" subtitle={`Until someone is, it goes to ${unassignedTo}.`} />;
  // The hint to tap is left out for those who may not change the list, whose rows can't be
  // pressed.
  return (
    <Text style={[font.footnote, styles.note, { color: muted }]}>
      {`Nobody's been put on this job, so its news goes to ${unassignedTo}.${mayChange ? " Tap someone to put them on it." : ""}`}
    </Text>
  );
}

/** How much this user hears about the job, to change. */
function Hearing({ jobId, info }: { jobId: string; info: JobPeopleInfo }) {
  const { muted } = useTheme();
  const choose = useChooser();
  // The chooser gives back a key, which is looked up again to get the `following` it stands for.
  // The test is on `choice` and not on its value, because false and null are choices too. A key
  // that matches no option saves nothing.
  const { run: pick } = useAction(async () => {
    const options = followOptions(info);
    const picked = await choose({ title: "Notifications about this job", options });
    const choice = options.find(({ key }) => key === picked);
    if (choice) await follow(jobId, choice.following);
  });
  // The icon is taken out because it goes to the left side of the row; the remaining words are
  // spread as the row's own props.
  const { icon, ...words } = followWords(info);
  return <Row left={<Icon name={icon} size={ICON} color={muted} />} {...words} onPress={pick} />;
}

/**
 * A failed save is passed to `didItLand` with a check against `jobPeople:get`: does the job now
 * have the `following` that was asked for? A missing value is read as null there, so that having
 * chosen null matches an answer that leaves the field out.
 */
async function follow(jobId: string, following: boolean | null): Promise<void> {
  await save("jobPeople:follow", { jobId, following }).catch(
    didItLand("jobPeople:get", { jobId }, ({ following: now = null }) => now === following),
  );
}

/**
 * One size for the icons on both sides of the rows, so that they line up.
 */
const ICON = 22;

const styles = StyleSheet.create({
  note: { paddingHorizontal: space.lg, paddingVertical: space.md },
});
