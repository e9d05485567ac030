import { useRpc } from "@/app-frame/reading/use-rpc";
import { useJobCode, useRole } from "@/app-frame/roles";
import { withDaysAround } from "@/records/kept-days";
import { useToday } from "@/screen-kit/use-now";
import { agendaOf } from "./agenda";
import type { Fortnight } from "./fortnight";

/** Everything on the days of a fortnight. What has been read shows while the rest is on its way. */
export function useAgenda(fortnight: Fortnight) {
  const { from, to } = fortnight;
  const around = withDaysAround(fortnight);
  const events = useRpc("calendar:listRange", { from, to, limit: 500 });
  const jobs = useRpc("entities:listWithParents", {
    kind: "project",
    datedFrom: around.from,
    datedTo: around.to,
    limit: 2000,
    openOnly: true,
  });
  const installs = useRpc("lineInstalls:range", { ...around, everyJob: true });
  const dates = useRpc("jobDates:range", around);
  const todos = useRpc("todos:range", around);

  const { editJobs } = useRole();
  const codeOf = useJobCode();
  const today = useToday();
  const days = agendaOf(
    {
      events: events.data ?? undefined,
      jobs: jobs.data ?? undefined,
      installs: installs.data ?? undefined,
      dates: dates.data ?? undefined,
      todos: todos.data ?? undefined,
    },
    { fortnight, today, editJobs, codeOf },
  );

  const reads = [events, jobs, installs, dates, todos] as const;
  const missing = reads.filter(({ data }) => data === undefined);
  const failed = missing.find(({ error }) => error);
  // The others only add to what these two bring. But while there is nothing yet, nobody knows that nothing is on.
  const isWaitedFor = !days.length || missing.includes(events) || missing.includes(jobs);
  return {
    days,
    /** Tells `Loaded` whether enough of it is there. */
    read: {
      data: missing.length && (failed || isWaitedFor) ? undefined : days,
      error: failed?.error ?? null,
      errorUpdateCount: Math.max(...missing.map(({ errorUpdateCount }) => errorUpdateCount), 0),
      refetch: () => Promise.all(missing.map(({ refetch }) => refetch())),
    },
    /** How many of the reads are in. */
    arrived: reads.length - missing.length,
    reads,
  };
}
