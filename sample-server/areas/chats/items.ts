/*
 * Turns a stored message into what the chat shows: the person's own words, followed by the
 * assistant's answer as far as it has come. Nothing is saved as the answer goes on; each reading
 * compares the times of the turn's steps with now, so asking again later shows more.
 */
import type { ChatItem, ChatPart, HelperItem } from "../../../src/records/chats";
import { recordLink } from "../../../src/records/record-links";
import type { Instant } from "../../../src/records/time";
import type { Visit } from "../../engine/store";
import { endOf, stepsBy, type TimedStep, type Turn } from "../agent/turns";
import { nameOf } from "../orgs/staff";
import type { ChatMessage } from "./rows";

/** A message as the chat shows it, with what the assistant has done about it by now. */
export function itemsOf({ _id, authorId, body, files = [], at, turn }: ChatMessage, visit: Visit): ChatItem[] {
  const mine = authorId === visit.staff._id;
  const message: ChatItem = { kind: "person", id: _id, body, files, mine, authorName: nameOf(authorId, visit), at };
  // A turn that starts later than now isn't shown at all yet.
  return turn && turn.startsAt <= visit.now ? [message, helperItem(`${_id}-answer`, turn, visit.now)] : [message];
}

/** A turn as far as it has come. */
function helperItem(id: string, turn: Turn, now: Instant): HelperItem {
  const steps = stepsBy(turn, now);
  // A failing step counts only when its time is up, so the reason doesn't show ahead of the steps
  // before it.
  const failure = steps.find(({ does, until }) => does === "fail" && until <= now);
  return {
    kind: "helper",
    id,
    parts: steps.flatMap((step) => partOf(step, step.until <= now)),
    done: endOf(turn) <= now,
    ...(failure?.does === "fail" && { failed: failure.why }),
  };
}

/**
 * A tool shows as soon as its step is listed and gets its output when done, whereas spoken text
 * waits until its step is over. The empty list drops out in flatMap; a failure takes that way, as
 * helperItem reports it apart from the parts.
 */
function partOf(step: TimedStep, isDone: boolean): ChatPart | [] {
  const tool = (toolName: string, input: Record<string, unknown>, output?: object): ChatPart => ({
    type: "dynamic-tool",
    toolName,
    input,
    ...(isDone ? { state: "output-available", output: { ...output } } : { state: "input-available" }),
  });
  switch (step.does) {
    case "use":
      return tool(step.tool, {});
    case "show money":
      return tool("show_money", { jobId: step.jobId });
    case "draw":
      return tool("make_picture", { shape: "wide" }, step.picture);
    case "say":
      return isDone ? { type: "text", text: step.text } : [];
    case "show":
      return { type: "text", text: step.records.map((record) => `- ${recordLink(record)}`).join("\n") };
    case "fail":
      return [];
  }
}
