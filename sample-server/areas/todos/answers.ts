/*
 * Keeps the to-dos: lists them, changes them and counts what is due. Reading goes through asSent,
 * which decides by the clock whether the typed or the tidied words are shown. Ticking, editing and
 * untidying go through change, while adding and removing write for themselves; all of them leave a
 * summary in the history. Adding and updating also tell the people on the to-do, once it has been
 * stored.
 */
import { addDays } from "date-fns/addDays";
import { jobCode } from "../../../src/records/status-words";
import { type Day, dayOf, momentAt } from "../../../src/records/time";
import type { Todo, TodoGroupKey } from "../../../src/records/todos";
import type { todosCalls } from "../../../src/server-calls/todos";
import type { Answers, Counts } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { codeParts } from "../entities/jobs";
import { entities } from "../entities/tables";
import { tellWhoIsOn } from "../notifications/telling";
import { nameOf, staff } from "../orgs/staff";
import type { StoredTodo } from "./rows";
import { todos } from "./tables";
import { tidy } from "./tidy";

/** The tidier words come a moment after a to-do was added. */
const TIDIED_AFTER = 1_500;

export const todosAnswers: Answers<typeof todosCalls> = {
  "todos:list": ({ view, jobId }, visit) =>
    visit
      .list(todos, jobId ? { jobId } : {})
      .filter(({ done }) => !!done === (view === "done"))
      .filter(({ userIds }) => view !== "mine" || userIds.includes(visit.staff._id))
      .sort(view === "done" ? newestTickFirst : firstDueFirst)
      .map((todo) => asSent(todo, visit)),

  // What is overdue belongs to today as well.
  "todos:range": ({ from, to }, visit) =>
    visit
      .list(todos)
      .filter(({ userIds }) => userIds.includes(visit.staff._id))
      .filter(({ dueDay, dueTime = "00:00", done }) => {
        // A day without a time counts from midnight. An overdue to-do from last week falls before
        // the range, but is let in if it is still open and the range holds the present moment;
        // once ticked, it shows on its own day alone.
        const due = dueDay && momentAt(dueDay, dueTime).getTime();
        const isOpenToday = !done && visit.now >= from && visit.now < to;
        return due && due < to && (due >= from || isOpenToday);
      })
      .sort(firstDueFirst)
      .map((todo) => asSent(todo, visit)),

  "todos:names": (_args, visit) => ({
    jobs: visit
      .list(entities, { kind: "project" })
      .filter(({ status, stage }) => status !== "archived" && stage !== "lost")
      .map((job) => ({
        id: job._id,
        name: job.name,
        number: job.number,
        code: jobCode(codeParts(job)) || undefined,
        customer: job.parentId && visit.see(entities, job.parentId)?.name,
      })),
    staff: visit.list(staff).map(({ _id: userId, name }) => ({ userId, name })),
    contacts: (["company", "person"] as const).flatMap((kind) =>
      visit
        .list(entities, { kind })
        .filter(({ status }) => status !== "archived")
        .map(({ _id: id, name }) => ({ id, name, kind })),
    ),
  }),

  "todos:add": ({ text, people, dueDay, jobId }, visit) => {
    const typed = wordsOf(text);
    const tidied = tidy(typed);
    if (jobId) visit.get(entities, jobId);
    // Tidied words are stored at once, but dated 1.5 seconds ahead, and asSent holds them back
    // until then. If tidying changed nothing, neither member is stored.
    const todo = visit.change({ summary: `Added the to-do “${typed}”`, entityId: jobId }, ({ add }) =>
      add<StoredTodo>(todos, {
        typed,
        dueDay,
        jobId,
        byUserId: visit.staff._id,
        madeAt: visit.now,
        ...(tidied !== typed && { tidied, tidiedAt: visit.now + TIDIED_AFTER }),
        userIds: peopleOf(people, visit),
      }),
    );
    // Nobody was on it before, hence the empty list.
    tellPeople(todo, [], visit);
  },

  "todos:update": ({ todoId, ...given }, visit) => {
    const { text, people, dueDay, dueTime, jobId } = given;
    // The day must come in the same call, even if the to-do has one already.
    if (dueTime && !dueDay) throw new Refusal(422, "A time needs a day.");
    if (jobId) visit.get(entities, jobId);
    // Read before the change, so that tellPeople can compare who was on it with who is on it now.
    const { userIds } = visit.get(todos, todoId);
    // A member that isn't given stays out of the patch. New words clear the tidied ones, which
    // belonged to the old text. A day takes the time along with it, so a day sent without a time
    // clears the old time, and an empty day clears both.
    change(visit, todoId, "Changed", {
      ...(text !== undefined && { typed: wordsOf(text), tidied: undefined, tidiedAt: undefined }),
      ...(people && { userIds: peopleOf(people, visit) }),
      ...(dueDay !== undefined && { dueDay: dueDay || undefined, dueTime }),
      ...(jobId !== undefined && { jobId: jobId ?? undefined }),
    });
    tellPeople(visit.get(todos, todoId), userIds, visit);
  },

  "todos:setDone": ({ todoId, done }, visit) =>
    change(visit, todoId, done ? "Ticked off" : "Put back", {
      done: done ? { at: visit.now, userId: visit.staff._id } : undefined,
    }),

  "todos:untidy": ({ todoId }, visit) => change(visit, todoId, "Changed", { tidied: undefined, tidiedAt: undefined }),

  "todos:remove": ({ todoId }, visit) => {
    // The words are needed for the summary, so they are read while the to-do still exists.
    const { typed, jobId } = visit.get(todos, todoId);
    visit.change({ summary: `Removed the to-do “${typed}”`, entityId: jobId }, ({ remove }) => remove(todos, todoId));
  },
};

export const todosCounts: Counts<"todosDue"> = ({ list, staff: { _id }, now }) => ({
  todosDue: list(todos).filter(
    (todo) => !todo.done && todo.userIds.includes(_id) && ["overdue", "today"].includes(groupOf(todo.dueDay, now)),
  ).length,
});

function change(visit: Visit, todoId: string, verb: string, members: Partial<StoredTodo>): void {
  // These are the words from before the patch, so after an edit the history names the to-do as it
  // was known until then.
  const { typed, jobId } = visit.get(todos, todoId);
  visit.change({ summary: `${verb} the to-do “${typed}”`, entityId: jobId }, ({ patch }) =>
    patch(todos, todoId, members),
  );
}

const tellPeople = ({ _id, typed, jobId, userIds }: StoredTodo, before: string[], visit: Visit) =>
  tellWhoIsOn(
    { title: typed, before, after: userIds },
    { jobId, type: "todo", kind: "todo.added", href: `/app/todos?todo=${_id}` },
    visit,
  );

function wordsOf(text: string): string {
  if (!text.trim()) throw new Refusal(422, "Write what needs doing first.");
  return text.trim();
}

function peopleOf(userIds: string[], { see, staff: { _id } }: Visit): string[] {
  // One unknown id refuses the whole list. An empty list passes, and puts the to-do on whoever
  // asks.
  if (userIds.some((userId) => !see(staff, userId)))
    throw new Refusal(422, "Somebody on it isn't in the team any more.");
  return userIds.length ? userIds : [_id];
}

function groupOf(due: Day | undefined, now: number): TodoGroupKey {
  if (!due) return "none";
  // Days are compared as text, which needs a form that sorts by date. If today is the 10th, the
  // 11th to the 16th are "week" and the 17th is "later".
  const today = dayOf(new Date(now));
  if (due <= today) return due === today ? "today" : "overdue";
  return due < dayOf(addDays(now, 7)) ? "week" : "later";
}

/** What has no date or time comes after what has. */
const dueText = ({ dueDay, dueTime }: StoredTodo) => `${dueDay ?? "~"} ${dueTime ?? "~"}`;
/**
 * Compares by character code, where "~" comes after digits and letters. A comparison by language
 * could put it first, and with it the to-dos without a date.
 */
const compare = (a: string, b: string) => (a === b ? 0 : a < b ? -1 : 1);
/**
 * With the same day and time, the one made last comes first.
 */
const firstDueFirst = (a: StoredTodo, b: StoredTodo) => compare(dueText(a), dueText(b)) || b.madeAt - a.madeAt;
const newestTickFirst = (a: StoredTodo, b: StoredTodo) => (b.done?.at ?? 0) - (a.done?.at ?? 0);

function asSent(todo: StoredTodo, visit: Visit): Todo {
  const { _id: id, typed, tidied, tidiedAt = 0, byUserId, madeAt, done, dueDay, dueTime, jobId, userIds } = todo;
  const job = jobId ? visit.see(entities, jobId) : undefined;
  // Without tidied words the typed ones go out alone; with them both are sent, so that what was
  // typed isn't lost.
  const isTidied = tidied !== undefined && tidiedAt <= visit.now;
  return {
    id,
    madeAt,
    dueDay,
    dueTime,
    when: groupOf(dueDay, visit.now),
    ...(isTidied ? { text: tidied, typed, tidiedAt } : { text: typed }),
    madeByUserId: byUserId,
    madeBy: visit.see(staff, byUserId)?.name,
    done: !!done,
    doneBy: done && visit.see(staff, done.userId)?.name,
    job: job && { id: job._id, name: job.name, code: jobCode(codeParts(job)) || undefined },
    people: userIds.map((userId) => ({ userId, name: nameOf(userId, visit) })),
    mine: userIds.includes(visit.staff._id),
  };
}
