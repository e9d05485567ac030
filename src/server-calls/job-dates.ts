import {
  type DatedJobDate,
  type DatePeople,
  isJobDateKind,
  type JobDate,
  type JobDateType,
  type SavedDate,
} from "../records/job-dates";
import { isClockTime, isDay } from "../records/time";
import { answers, flag, listOf, mutation, nullable, number, optional, query, text } from "./call";

export interface JobDatesReply {
  /** In the order shown. */
  dates: JobDate[];
  types?: JobDateType[];
  /** Ticks, notes, people, pickups and turning an install into a bump out are there. */
  ready?: boolean;
  tbcReady?: boolean;
  /** The business's own types can be picked. */
  typesReady?: boolean;
}

export const jobDatesCalls = {
  "jobDates:list": query({ jobId: text }, answers<JobDatesReply>()),
  /** Of all jobs, between two instants. Install days and bump outs come with `lineInstalls:range`. */
  "jobDates:range": query({ from: number, to: number }, answers<DatedJobDate[]>()),
  "jobDates:types": query({}, answers<{ types: JobDateType[] }>()),
  "jobDates:people": query({ jobId: text, id: optional(text), kind: optional(isJobDateKind) }, answers<DatePeople>()),
  "jobDates:add": mutation(
    {
      jobId: text,
      kind: isJobDateKind,
      type: optional(text),
      day: isDay,
      from: optional(isClockTime),
      to: optional(isClockTime),
      note: optional(text),
      userIds: optional(listOf(text)),
      tbc: optional(flag),
    },
    answers<SavedDate>(),
  ),
  /** Changes what is named; null clears. Answers the date's id, which may be another one now. */
  "jobDates:change": mutation(
    {
      jobId: text,
      id: text,
      kind: optional(isJobDateKind),
      type: optional(nullable(text)),
      day: isDay,
      from: optional(nullable(isClockTime)),
      to: optional(nullable(isClockTime)),
      note: optional(nullable(text)),
      tbc: optional(flag),
    },
    answers<SavedDate>(),
  ),
  "jobDates:setDone": mutation({ jobId: text, id: text, done: flag }),
  /** The whole list of who is on it. */
  "jobDates:setPeople": mutation({ jobId: text, id: text, userIds: listOf(text) }),
  "jobDates:remove": mutation({ jobId: text, id: text }),
};
