import { differenceInCalendarDays } from "date-fns/differenceInCalendarDays";
import { parseISO } from "date-fns/parseISO";
import type { StaffRef } from "@/records/staff";
import type { Instant } from "@/records/time";
import type { Todo } from "@/records/todos";
import { clockWords, dayAs } from "@/screen-kit/days/day-words";
import { firstName } from "@/screen-kit/words";
import { joined } from "@/words/joined";

const NEAR_DAYS = new Map([
  [-1, "Yesterday"],
  [0, "Today"],
  [1, "Tomorrow"],
]);

/** "Today 9am", "Fri 7 Mar"; empty without a day. */
export function whenDue(day: string | undefined, time: string | undefined, now: Instant): string {
  if (!day) return "";
  const date = NEAR_DAYS.get(differenceInCalendarDays(parseISO(day), now)) ?? dayAs(day, "EEE d MMM");
  return time ? `${date} ${clockWords(time).replace(" ", "")}` : date;
}

/** Who a to-do is for, in few words: "Me", "Ann and Bo", "Ann +2". */
export function peopleWords(userIds: readonly string[], team: readonly StaffRef[], me?: string): string {
  const [first = "Me", second, ...others] = userIds.map((userId) => {
    if (userId === me) return "Me";
    const person = team.find((one) => one.userId === userId);
    return firstName(person?.name);
  });
  if (others.length) return `${first} +${others.length + 1}`;
  return second ? `${first} and ${second}` : first;
}

export const jobWords = ({ code, name }: NonNullable<Todo["job"]>): string => joined([code, name], " ");

interface MetaOptions {
  showJob: boolean;
  me?: string;
  now: Instant;
}

/** What stands under the words of a to-do, piece by piece. */
export function metaPieces(todo: Todo, { showJob, me, now }: MetaOptions): string[] {
  const { done, doneBy, dueDay, dueTime, job, people = [], mine } = todo;
  const isForMeAlone = mine && people.length < 2;
  return [
    done ? joined(["Done", doneBy && `by ${doneBy}`], " ") : whenDue(dueDay, dueTime, now),
    showJob && job ? jobWords(job) : "",
    isForMeAlone ? "" : people.map(({ userId, name }) => (userId === me ? "Me" : firstName(name))).join(", "),
  ].filter(Boolean);
}

const TIDY_CAN_BE_UNDONE = 30 * 60_000;

/** Whether the server's tidier words can still be taken back by the one who typed the first. */
export const canUntidy = (
  { typed, tidiedAt, done, madeByUserId }: Todo,
  me: string | undefined,
  now: Instant,
): boolean => !!typed && !!tidiedAt && !done && !!me && madeByUserId === me && now - tidiedAt <= TIDY_CAN_BE_UNDONE;
