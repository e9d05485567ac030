import { readNow, useRpc } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { type JobPerson, type OnJob, PERSON_PARTS, partWord, type SeenPerson } from "@/records/job-people";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { confirm } from "@/screen-kit/dialogs";
import { useAction } from "@/screen-kit/use-action";
import { pickedPerson, pickOptions } from "./person-words";

const onJob = ({ userId, groupId, part }: OnJob): OnJob =>
  groupId ? { groupId, part } : { userId: userId ?? "", part };

const idOf = ({ userId, groupId }: OnJob) => groupId ?? userId;
const isSame = (one: OnJob, other: OnJob) => one.part === other.part && idOf(one) === idOf(other);

/** A change to the list of people; one that is there already gives the same list back. */
type ListChange = (people: JobPerson[]) => OnJob[];

const withPerson =
  (person: OnJob): ListChange =>
  (people) =>
    people.some((other) => isSame(other, person)) ? people : [...people, person];

/** The others stay in their order. An entry may have a new id since somebody else saved the list. */
const withoutPerson =
  (person: JobPerson): ListChange =>
  (people) => {
    const gone = people.find(({ _id }) => _id === person._id) ?? people.find((other) => isSame(other, person));
    return gone ? people.filter((other) => other !== gone) : people;
  };

/** Putting staff on a job and taking them off, one change at a time. */
export function useChangePeople(jobId: string, mayChange: boolean) {
  const choose = useChooser();
  const { data: pickList, isLoading } = useRpc("jobPeople:pickList", mayChange ? {} : null);
  const { run, busy } = useAction((change: () => Promise<void>) => change());

  /** The whole list is sent, so it is built on the newest one: else a colleague's change would be lost. */
  async function saveList(change: ListChange) {
    const changed = async () => {
      const { people } = await readNow("jobPeople:get", { jobId });
      const list = change(people);
      return list === people ? undefined : list.map(onJob);
    };
    const people = await changed();
    if (people) await save("jobPeople:set", { jobId, people }).catch(didItLand(async () => !(await changed())));
  }

  async function add() {
    const options = async () => pickOptions(pickList ?? (await readNow("jobPeople:pickList")));
    const who = await choose({
      title: "Put on the job",
      options: [],
      reading: { words: "Loading the team…", options },
    });
    const part = who && (await choose({ title: "As", options: [...PERSON_PARTS] }));
    if (part) await saveList(withPerson(pickedPerson(who, part)));
  }

  async function takeOff(person: JobPerson) {
    const title = `Take ${person.name} off the job?`;
    const isSure = await confirm(title, "They stop hearing about it, unless they follow it.", "Take off");
    if (isSure) await saveList(withoutPerson(person));
  }

  async function putOn(person: SeenPerson) {
    const message = `As ${partWord(person.part).toLowerCase()}. They'll hear about it.`;
    if (await confirm(`Put ${person.name} on the job?`, message, "Put on", false)) await saveList(withPerson(person));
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
