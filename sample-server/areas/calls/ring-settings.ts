/*
 * Answers a staff member's calls to read and save how they are rung, and to send themself a test
 * ring. A settings row has its owner's staff id as its own id, so reading and saving meet on the
 * same row. No row exists until the first save; up to then AT_FIRST stands in for it, both in what
 * is shown and in what a change is merged into. A test ring is stored as a message, which ringsOf
 * then reads back among the recent rings.
 */
import type { RingSettings } from "../../../src/records/ring";
import type { callsCalls } from "../../../src/server-calls/calls";
import type { Answers } from "../../engine/answers";
import { type Row, table } from "../../engine/table";
import { exampleRing } from "./phones";
import { ringsOf } from "./rings";
import { type Message, messages, phones } from "./tables";

type Chosen = Pick<RingSettings, "on" | "kinds" | "night" | "quiet" | "recap">;

/** How each member of staff is rung, by their id. */
const ringSettings = table<Row & Chosen>("ring-setting", () => []);

const KINDS = [
  { key: "install", label: "Installs", hint: "Tomorrow's isn't ready, or nobody is on it" },
  { key: "late", label: "Late jobs", hint: "A job passes its due date" },
  { key: "customer", label: "Customers", hint: "Somebody important has waited a whole day for an answer" },
];

const AT_FIRST: Chosen = {
  on: false,
  kinds: ["install", "late"],
  night: false,
  quiet: { from: 21, to: 7 },
  recap: { on: false, day: 5, hour: 16 },
};

export const ringSettingsAnswers: Pick<
  Answers<typeof callsCalls>,
  "calls:mine" | "calls:saveMine" | "calls:testRing"
> = {
  "calls:mine": (_args, visit) => {
    const { _id, ...chosen } = visit.see(ringSettings, visit.staff._id) ?? { _id: "", ...AT_FIRST };
    return { ...chosen, available: true, kindsList: KINDS, recent: ringsOf(visit).slice(0, 5) };
  },

  "calls:saveMine": ({ recap, ...change }, { staff: { _id }, see, quietly }) =>
    quietly(({ list, add, patch }) => {
      const now = see(ringSettings, _id) ?? { _id, ...AT_FIRST };
      // The recap is merged one level deeper than the rest: a change of only its `on` to true over
      // the defaults gives on true, day 5, hour 16. The quiet hours are replaced whole.
      const chosen = { ...now, ...change, recap: now.recap && { ...now.recap, ...recap } };
      // Somebody who saves for the first time has no row to patch yet.
      if (list(ringSettings, { _id }).length) patch(ringSettings, _id, chosen);
      else add(ringSettings, chosen);
    }),

  "calls:testRing": (_args, { list, quietly, staff, now }) => {
    // A phone's id is its push token, so these ids are what a message needs in `to`.
    const to = list(phones, { staffId: staff._id, rings: true }).map(({ _id }) => _id);
    if (!to.length) return { phones: 0, why: "None of your phones is set up to ring." };
    quietly(({ add, newId }) =>
      add<Message>(messages, { to, ring: { ...exampleRing(newId), test: true }, rangAt: now }),
    );
    return { phones: to.length };
  },
};
