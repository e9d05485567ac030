/*
 * Turns stored messages into the stream of events that a conversation is shown from. Each message
 * becomes its receipt, the start of its turn, the events of its steps and an ending, each with its
 * own time. What lies in the future is then dropped, so a turn unfolds merely by asking again
 * later, with nothing written in between.
 */
import type { AssistantEvent } from "../../../src/records/assistant-events";
import type { Instant } from "../../../src/records/time";
import type { SessionMessage } from "./session-rows";
import { endOf, type ShownRecord, type TimedStep, timedSteps } from "./turns";

type Event = Pick<AssistantEvent, "type" | "surface" | "data"> & { at: Instant };

/** Everything that has happened in a conversation by now, oldest first. */
export function eventsOf(messages: SessionMessage[], now: Instant): AssistantEvent[] {
  // Ids are given before the filter, from time, message and step, so an event keeps its id as more
  // of the turn comes due. The padding makes text order match number order: 900 sorts before 1000.
  // The seq is counted afterwards, from 1.
  return messages
    .flatMap((message, index) =>
      eventsAround(message).map((event, step) => ({ ...event, id: idOf(event.at, index, step) })),
    )
    .filter(({ at }) => at <= now)
    .sort((a, b) => (a.id < b.id ? -1 : 1))
    .map(({ at: _at, ...event }, index) => ({ ...event, seq: index + 1, session_id: "session" }));
}

/** Ids sort in the order of writing. */
const idOf = (...places: number[]) => `ev-${places.map((index) => String(index).padStart(13, "0")).join("-")}`;

function eventsAround({ _id: turnId, text, at, surface, turn }: SessionMessage): Event[] {
  const steps = timedSteps(turn);
  const failure = steps.find(({ does }) => does === "fail");
  const events: Event[] = [
    { at, type: "message.received", surface, data: { sequence: 1, parts: [{ type: "text", text }] } },
    { at: turn.startsAt, type: "turn.started" },
    ...steps.flatMap(eventsOfStep),
    {
      at: endOf(turn),
      type: failure ? "turn.failed" : "turn.completed",
      data: failure?.does === "fail" ? { message: failure.why } : {},
    },
  ];
  // Starting a turn brings no data of its own; spreading undefined is harmless and leaves just the
  // turnId.
  return events.map((event) => ({ ...event, data: { ...event.data, turnId } }));
}

function eventsOfStep(step: TimedStep): Event[] {
  const { until } = step;
  switch (step.does) {
    case "say":
      return [{ at: until, type: "message.completed", data: { message: step.text } }];
    case "show":
      return [shown(until, step.records, step.title)];
    case "show money":
      return [
        shown(until, [{ kind: "project", id: step.jobId, label: "", note: "Its money is under Quote / invoice" }]),
      ];
    case "draw": {
      const { fileId, name } = step.picture;
      return [shown(until, [{ kind: "file", id: fileId, label: name }])];
    }
    case "use":
      // A tool is announced when its step begins, the other steps when they end. With a use of 900
      // ms and a say of 600, the tool shows at 0 and the words at 1500, together with the end of
      // the turn; the step number in the id keeps the words first.
      return [{ at: step.from, type: "actions.requested", data: { actions: [{ toolName: step.tool }] } }];
    case "fail":
      // The reason for a failure travels with the turn.failed event that eventsAround puts last.
      return [];
  }
}

/**
 * The label stays behind: a card is sent as kind, id and note.
 */
const shown = (at: Instant, records: ShownRecord[], title?: string): Event => ({
  at,
  type: "actions.requested",
  data: {
    actions: [{ toolName: "show", input: { title, items: records.map(({ kind, id, note }) => ({ kind, id, note })) } }],
  },
});
