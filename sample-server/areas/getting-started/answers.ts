/*
 * Shows a member of staff the first tasks of their role and keeps how far they have come. `mine`
 * gives both calls the stored progress, or a fresh start that isn't stored until something is
 * marked.
 */
import type { gettingStartedCalls } from "../../../src/server-calls/getting-started";
import type { Answers } from "../../engine/answers";
import type { Visit } from "../../engine/store";
import { progress, TASKS } from "./tables";

const mine = ({ see, staff }: Visit) =>
  see(progress, staff._id) ?? { _id: staff._id, done: [], hidden: false, finished: false };

export const gettingStartedAnswers: Answers<typeof gettingStartedCalls> = {
  "gettingStarted:mine": (_args, visit) => {
    const { done, hidden, finished } = mine(visit);
    const { key = "", name = "" } = visit.role;
    // Where a task has `isDone`, its answer counts even when it is false; the stored keys serve
    // the others.
    const tasks = (TASKS[key] ?? []).map(({ isDone, ...task }) => ({
      ...task,
      look: !isDone,
      done: isDone?.(visit) ?? done.includes(task.key),
    }));
    const count = tasks.filter((task) => task.done).length;
    return {
      show: !hidden && !finished,
      done: count,
      total: tasks.length,
      allDone: count === tasks.length,
      hidden,
      finished,
      preview: false,
      role: key,
      roleName: name,
      heading: `Welcome, ${visit.staff.name.split(" ")[0]}`,
      intro: "A few things to try in your first days.",
      tasks,
    };
  },

  "gettingStarted:mark": ({ seen, open, hide, finished }, visit) => {
    const now = mine(visit);
    // `open` brings the list back, unless `hide` or `finished` is given too, as these go first.
    const next = {
      ...now,
      done: seen && !now.done.includes(seen) ? [...now.done, seen] : now.done,
      hidden: hide ?? (open ? false : now.hidden),
      finished: finished ?? (open ? false : now.finished),
    };
    visit.quietly(({ add, list, patch }) => {
      // `mine` may have made up the progress, so there may be no row to patch yet.
      if (list(progress, { _id: next._id }).length) patch(progress, next._id, next);
      else add(progress, next);
    });
  },
};
