/*
 * Holds a voice call over plain requests. Nothing starts a call on its own: the first question
 * makes its row, later ones write it again under the same id with more asks and jobs, and the end
 * address marks it as over. The last turn is kept under the call's id, so the next question is
 * answered with it at hand.
 */
import { type Addresses, anyone } from "../../engine/addresses";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { type Row, table } from "../../engine/table";
import { answerTo } from "../agent/answer";
import { sessionMessages } from "../agent/tables";
import { endOf, type Step, type Turn } from "../agent/turns";
import { mayTakeBack } from "../undo";
import { callPage } from "./call-page";
import { companionCallsMade } from "./tables";

/** What the assistant did last in a call, under the call's id. */
const lastTurns = table<Row & { turn: Turn }>("voice-turn", () => []);

/** Lists and bold words are for the eye alone. */
const spoken = (text: string) => text.replace(/\*\*|^[#-]+ /gm, "");

/**
 * Steps that have nothing to say give an empty list, which flatMap drops, so they leave no blank
 * line in the answer.
 */
const wordsOf = (step: Step): string[] => {
  if (step.does === "say") return [spoken(step.text)];
  if (step.does === "fail") return [step.why];
  return step.does === "draw" ? ["It's drawn. You find it under Assistant."] : [];
};

const recordsOf = (step: Step) =>
  step.does === "show" ? step.records.map(({ kind, id, label }) => ({ kind, id, label })) : [];

function answerInCall(callId: string | undefined, asked: string, visit: Visit) {
  const { quietly, staff, now } = visit;
  // An id that isn't one of this person's calls finds no row, and the question then opens a new
  // call instead of failing.
  const [known] = callId ? visit.list(companionCallsMade, { _id: callId, staffId: staff._id }) : [];
  const turn = answerTo(asked, visit, { last: known && visit.see(lastTurns, known._id)?.turn });
  const said = turn.steps.flatMap(wordsOf).join("\n");
  const done = visit.changes.map(({ summary, entityId }) => ({ summary, jobId: entityId }));
  const asks = [
    ...(known?.asks ?? []),
    { asked, said, done, undo: visit.changes.find((change) => mayTakeBack(change, visit))?._id },
  ];
  const records = turn.steps.flatMap(recordsOf);
  // Only projects count as the call's jobs; the page still gets a button for records of every
  // kind.
  const jobs = records.flatMap(({ kind, id, label }) => (kind === "project" ? { id, label } : []));
  // The start stays that of the first question, and seconds run from it to the end of this turn. A
  // question asked 60,000 ms into the call, with a turn of 2,400 ms, gives 62.
  const call = quietly(({ add, newId }) => {
    const made = {
      _id: known?._id ?? newId("companion-call"),
      staffId: staff._id,
      at: known?.at ?? now,
      seconds: Math.round((endOf(turn) - (known?.at ?? now)) / 1000),
      live: true,
      surface: "phone",
      asks,
      jobs: [...(known?.jobs ?? []), ...jobs],
    };
    add(lastTurns, { _id: made._id, turn });
    // Nobody sees a picture on a call.
    if (turn.steps.some(({ does }) => does === "draw"))
      add(sessionMessages, { staffId: staff._id, text: asked, at: now, turn });
    return add(companionCallsMade, made);
  });
  // In milliseconds; the page waits this long before it shows the answer.
  return { callId: call._id, said, records, takes: endOf(turn) - now };
}

/**
 * Blank text and anything that isn't text become undefined, so a question of spaces is refused and
 * a blank callId opens a new call.
 */
const textOf = (value: unknown) => (typeof value === "string" && value.trim()) || undefined;

/** Voice calls with the assistant: the page that holds them, and what it asks. */
export const voiceCallAddresses = {
  "GET /mobile/call": anyone((_server, request) => callPage(new URL(request.url).searchParams.get("theme"))),

  "POST /mobile/call/questions": async (visit, request) => {
    // Object turns a body of null into an empty object, so taking the fields out can't throw.
    const { callId, asked } = Object(await request.json());
    const question = textOf(asked);
    if (!question) throw new Refusal(400, "Ask something first.");
    return Response.json(answerInCall(textOf(callId), question, visit));
  },

  "POST /mobile/call/end": async ({ list, staff, quietly, now }, request) => {
    const { callId } = Object(await request.json());
    // Asking for live calls alone keeps a second end from stretching the seconds of a call that is
    // over.
    for (const { _id, at } of list(companionCallsMade, { _id: callId, staffId: staff._id, live: true }))
      quietly(({ patch }) => patch(companionCallsMade, _id, { live: false, seconds: Math.round((now - at) / 1000) }));
    return Response.json({});
  },
} satisfies Addresses;
