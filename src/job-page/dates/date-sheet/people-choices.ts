import type { DatePeople } from "@/records/job-dates";
import { SOMEONE } from "@/records/staff";

/** Sorts the staff for one date: those on it in the order they were put on, those the server suggests, the others. */
export function peopleChoices(answer: DatePeople | null | undefined, chosen: string[]) {
  const everyone = (answer?.everyone ?? []).map(named);
  const suggested = (answer?.suggested ?? []).map(named);
  const isFree = ({ userId }: { userId: string }) => !chosen.includes(userId);
  const isSuggested = ({ userId }: { userId: string }) => suggested.some((person) => person.userId === userId);
  return {
    onIt: chosen.map((userId) => everyone.find((person) => person.userId === userId) ?? { userId, name: SOMEONE }),
    suggested: suggested.filter(isFree),
    others: everyone.filter((person) => isFree(person) && !isSuggested(person)),
  };
}

const named = <Person extends { name?: string }>(person: Person) => ({ ...person, name: person.name ?? SOMEONE });
