import { isInstallDayKind } from "@/records/install-days";
import { isJobDateKind, type JobDateType } from "@/records/job-dates";
import { type Day, isDay } from "@/records/time";
import { type DayHours, hoursFrom, setTimes } from "@/screen-kit/days/day-hours";
import { typeFor } from "@/screen-kit/jobs/date-types";
import type { ArgsOf } from "@/server-calls/all-calls";
import type { JobDatesReply } from "@/server-calls/job-dates";
import type { JobDateParams } from "../open-date";

/** What the sheet of one date holds while it is open. */
export interface DateForm extends DayHours {
  typeKey?: string;
  day: Day;
  note: string;
  tbc: boolean;
  /** Ids of staff, in the order in which they were put on. */
  people: string[];
}

/** How far the server's support for dates goes. */
export type Support = Pick<JobDatesReply, "ready" | "tbcReady" | "typesReady">;

export function formOf(params: Partial<JobDateParams>, today: Day): DateForm {
  const { typeKey, kind, day, note = "", tbc, people = "" } = params;
  return {
    typeKey: typeKey || (isJobDateKind(kind) ? kind : undefined),
    day: isDay(day) ? day : today,
    ...hoursFrom(params, { from: "07:00", to: "15:00" }),
    note,
    tbc: tbc === "1",
    people: people.split(",").filter(Boolean),
  };
}

/** The type that is picked; one that the server doesn't name any more counts as its kind's own. */
export const pickedType = (typeKey: string | undefined, kind: string | undefined, types: JobDateType[]) =>
  typeKey === undefined
    ? undefined
    : (types.find(({ key }) => key === typeKey) ?? (isJobDateKind(kind) ? typeFor({ kind }, types) : undefined));

export const offeredTypes = (types: JobDateType[], { ready, typesReady }: Support): JobDateType[] =>
  types.filter(({ offered, kind, builtIn }) => offered && (ready || kind !== "pickup") && (typesReady || builtIn));

/** What an install day or bump out on the job can be turned into. */
export function dayKinds(
  { id, kind }: JobDateParams,
  current: string | undefined,
  types: JobDateType[],
  support: Support,
) {
  if (!id || !isInstallDayKind(kind) || !support.ready) return [];
  const offered = offeredTypes(types, support).filter((type) => isInstallDayKind(type.kind));
  return types.filter((type) => type.key === current || offered.includes(type));
}

/** What adds the date to its job. */
export function addition(form: DateForm, type: JobDateType, { ready, tbcReady }: Support) {
  const note = form.note.trim();
  return {
    kind: type.kind,
    day: form.day,
    ...(!type.builtIn && { type: type.key }),
    ...setTimes(form),
    ...(ready && note && { note }),
    ...(ready && form.people.length > 0 && { userIds: form.people }),
    ...(tbcReady && form.tbc && { tbc: true }),
  } satisfies Omit<ArgsOf<"jobDates:add">, "jobId">;
}

/** What turns the date as the server has it into the one on the sheet, less the people: they have a call of their own. */
export function change(form: DateForm, saved: DateForm, type: JobDateType, { ready, tbcReady }: Support) {
  return {
    kind: type.kind,
    day: form.day,
    from: null,
    to: null,
    ...setTimes(form),
    // Compared by what was picked: while the types can't be read, a date mustn't lose its own.
    ...(type.builtIn ? form.typeKey !== saved.typeKey && { type: null } : { type: type.key }),
    ...(ready && { note: form.note.trim() || null }),
    ...(tbcReady && form.tbc !== saved.tbc && { tbc: form.tbc }),
  } satisfies Omit<ArgsOf<"jobDates:change">, "jobId" | "id">;
}

export const samePeople = (one: DateForm, other: DateForm): boolean =>
  [...one.people].sort().join() === [...other.people].sort().join();
