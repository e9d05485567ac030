import { useEffect, useEffectEvent } from "react";
import { whenActive } from "./app-state";
import { countAsUnderWay, countWhile } from "./work-under-way";

/** In milliseconds: an answer may lead to the next question. */
const UNTIL_NEXT = 100;

interface Layer {
  /** Does what the phone's back button does. */
  leave: () => void;
}

/** The latest lies on top. */
const layers = new Set<Layer>();

/** The screen that waits until nothing lies over the app any more, and what has been asked to leave for it. */
let coming: { open: () => void; asked: Set<Layer> } | undefined;
countWhile(() => !!coming);

/**
 * For whatever lies over all screens: a sheet, a question of the phone's own. Without `leave` it stays until it is
 * answered. Gives the way to tell that it has gone.
 */
export function lieOverApp(leave: () => void = () => {}): () => void {
  const layer = { leave };
  layers.add(layer);
  return () => {
    if (layers.delete(layer) && coming) setTimeout(makeWay, UNTIL_NEXT);
  };
}

/** The same for a component, for as long as it is drawn. */
export function useLiesOverApp(leave: () => void): void {
  const leaveNow = useEffectEvent(leave);
  useEffect(() => lieOverApp(() => leaveNow()), []);
}

/**
 * Opens a screen that the user hasn't asked for in the app: by a notification, a ring, a link. A question that stayed
 * over it would be taken for one about that screen, so all that lies over the app leaves first, unanswered.
 */
export function comeInFront(open: () => void): void {
  coming = { open, asked: new Set() };
  // A tapped notification is told of a moment before the app is back, when the phone neither asks nor closes anything.
  if (layers.size) whenActive(makeWay);
  else makeWay();
}

/** The user doesn't leave what lies over the app: the screen that waits for that isn't opened. */
export function stayHere(): void {
  coming = undefined;
}

function makeWay(): void {
  const top = [...layers].at(-1);
  if (!coming) return;
  if (!top) {
    const { open } = coming;
    coming = undefined;
    // It still counts for a moment, in which the screen gets there.
    countAsUnderWay(Promise.resolve(open()));
  } else if (!coming.asked.has(top)) {
    coming.asked.add(top);
    top.leave();
  }
}
