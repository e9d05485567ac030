import type { DatePeople } from "@/records/job-dates";

/** Sorts the staff for one date: those on it in the order they were put on, those the server suggests, the others. */
export function peopleChoices({ everyone, suggested }: DatePeople = { everyone: [], suggested: [] }, chosen: string[]) {
  const isFree = ({ userId }: { userId: string }) => !chosen.includes(userId);
  const isSuggested = ({ userId }: { userId: string }) => suggested.some((person) => person.userId === userId);
  return {
    onIt: chosen.map((userId) => everyone.find((person) => person.userId === userId) ?? { userId, name: "Someone" }),
    suggested: suggested.filter(isFree),
    others: everyone.filter((person) => isFree(person) && !isSuggested(person)),
  };
}
