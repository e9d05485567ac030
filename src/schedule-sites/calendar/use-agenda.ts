import { useJobCode, useRole } from "@/app-frame/roles";
import { useRpc } from "@/app-frame/use-rpc";
import { useToday } from "@/screen-kit/use-now";
import { agendaOf } from "./agenda";
import type { Fortnight } from "./fortnight";

/** Everything on the days of a fortnight. What has been read shows while the rest is on its way. */
export function useAgenda(fortnight: Fortnight) {
  const { from, to } = fortnight;
  const events = useRpc("calendar:listRange", { from, to, limit: 500 });
  const jobs = useRpc("entities:listWithParents", {
    kind: "project",
    datedFrom: from,
    datedTo: to,
    limit: 2000,
    openOnly: true,
  });
  const installs = useRpc("lineInstalls:range", { from, to, everyJob: true });
  const dates = useRpc("jobDates:range", { from, to });
  const todos = useRpc("todos:range", { from, to });

  const { editJobs } = useRole();
  const codeOf = useJobCode();
  const today = useToday();
  const rows = agendaOf(
    {
      events: events.data ?? undefined,
      jobs: jobs.data ?? undefined,
      installs: installs.data ?? undefined,
      dates: dates.data ?? undefined,
      todos: todos.data ?? undefined,
    },
    { fortnight, today, editJobs, codeOf },
  );

  const reads = [events, jobs, installs, dates, todos];
  const missing = reads.filter(({ data }) => !data);
  const failed = missing.find(({ error }) => error);
  const isOnItsWay = missing.some(({ data }) => data === undefined);
  return {
    rows,
    /** Tells `Loaded` whether all of it is there. */
    read: {
      data: isOnItsWay ? undefined : missing.length ? null : rows,
      error: failed?.error ?? null,
      errorUpdateCount: Math.max(...missing.map(({ errorUpdateCount }) => errorUpdateCount), 0),
      refetch: () => Promise.all(missing.map(({ refetch }) => refetch())),
    },
    refetch: () => Promise.all(reads.map(({ refetch }) => refetch())),
  };
}
