import {
  type AssistantBubble,
  type AssistantEvent,
  bubblesFrom,
  finishedTurns,
  isWorking,
  userText,
} from "@/records/assistant-events";

/** A message on its way, with how far the conversation had come when it was sent. */
export interface Pending {
  text: string;
  finishedBefore: number;
  receivedBefore: number;
}

const received = (events: AssistantEvent[]) => events.filter(({ type }) => type === "message.received");

export const pendingAfter = (text: string, events: AssistantEvent[]): Pending => ({
  text,
  finishedBefore: finishedTurns(events),
  receivedBefore: received(events).length,
});

/** Until the assistant has ended a turn and isn't at another. */
const isPending = (events: AssistantEvent[], pending?: Pending): pending is Pending =>
  !!pending && (isWorking(events) || finishedTurns(events) <= pending.finishedBefore);

export const isBusy = (events: AssistantEvent[], pending?: Pending): boolean =>
  isWorking(events) || isPending(events, pending);

/** The conversation as it shows: a message that the server hasn't given back yet stands at its end. */
export function shownBubbles(
  earlier: AssistantEvent[],
  events: AssistantEvent[],
  pending?: Pending,
): AssistantBubble[] {
  const bubbles = bubblesFrom([...earlier, ...events]);
  const isOnItsWay = isPending(events, pending) && received(events).length <= pending.receivedBefore;
  return isOnItsWay ? [...bubbles, { id: "pending", role: "user", text: pending.text }] : bubbles;
}

/** What got no answer, and the newest event from before it. */
export interface Lost {
  message: string;
  after: string;
}

export const hasArrived = (events: AssistantEvent[], { message, after }: Lost): boolean =>
  received(events).some((event) => event.id > after && userText(event.data) === message);
