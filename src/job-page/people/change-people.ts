import { rpc } from "@/app-frame/server-client";
import { useRpc } from "@/app-frame/use-rpc";
import { useSave } from "@/app-frame/use-save";
import { type JobPerson, type OnJob, PERSON_PARTS, partWord, type SeenPerson } from "@/records/job-people";
import { useChooser } from "@/screen-kit/chooser";
import { confirm } from "@/screen-kit/dialogs";
import { useAction } from "@/screen-kit/use-action";
import { pickedPerson, pickOptions } from "./person-words";

const onJob = ({ userId, groupId, part }: OnJob): OnJob =>
  groupId ? { groupId, part } : { userId: userId ?? "", part };

const isSame = (one: OnJob, other: OnJob) =>
  one.part === other.part && one.userId === other.userId && one.groupId === other.groupId;

/** The others, in their order. An entry may have a new id since somebody else saved the list. */
export function without(people: JobPerson[], person: JobPerson): JobPerson[] {
  const gone = people.find(({ _id }) => _id === person._id) ?? people.find((other) => isSame(other, person));
  return people.filter((other) => other !== gone);
}

/** Putting staff on a job and taking them off, one change at a time. */
export function useChangePeople(jobId: string, mayChange: boolean) {
  const choose = useChooser();
  const { data: pickList, isLoading } = useRpc("jobPeople:pickList", mayChange ? {} : null);
  const { mutateAsync: save } = useSave("jobPeople:set");
  const { run, busy } = useAction((change: () => Promise<void>) => change());

  /** The whole list is sent, so it is built on the newest one: else a colleague's change would be lost. */
  async function saveFrom(edit: (people: JobPerson[]) => OnJob[]) {
    const { people } = await rpc("query", "jobPeople:get", { jobId });
    await save({ jobId, people: edit(people).map(onJob) });
  }

  async function add() {
    const who = pickList && (await choose({ title: "Put on the job", options: pickOptions(pickList) }));
    const part = who && (await choose({ title: "As", options: [...PERSON_PARTS] }));
    if (part) await saveFrom((people) => [...people, pickedPerson(who, part)]);
  }

  async function takeOff(person: JobPerson) {
    const title = `Take ${person.name} off the job?`;
    const isSure = await confirm(title, "They stop hearing about it, unless they follow it.", "Take off");
    if (isSure) await saveFrom((people) => without(people, person));
  }

  async function putOn(person: SeenPerson) {
    const message = `As ${partWord(person.part).toLowerCase()}. They'll hear about it.`;
    if (await confirm(`Put ${person.name} on the job?`, message, "Put on", false))
      await saveFrom((people) => [...people, person]);
  }

  return {
    /** Who can be put on the job isn't known yet. */
    isLoading,
    busy,
    add: () => run(add),
    takeOff: (person: JobPerson) => run(() => takeOff(person)),
    putOn: (person: SeenPerson) => run(() => putOn(person)),
  };
}
