import { useRef, useState } from "react";
import { sayError } from "./dialogs";

/**
 * What a tap sets off: `run` starts the work unless it is still under way, from the first tap through any question
 * to the end, and `busy` tells so; where several buttons share it, `given` tells what `run` got from the one that was tapped.
 * A failure is said in an alert, also when the screen has closed meanwhile; give `say` where it needs other words than
 * "That didn't save".
 */
export function useAction<Args extends unknown[]>(work: (...args: Args) => unknown, say = sayError) {
  const [given, setGiven] = useState<Args>();
  // Two quick taps come before the next drawing, so the state alone would let both through.
  const isRunning = useRef(false);

  async function run(...args: Args): Promise<void> {
    if (isRunning.current) return;
    isRunning.current = true;
    setGiven(args);
    await settle(() => work(...args), say);
    isRunning.current = false;
    setGiven(undefined);
  }

  return { run, busy: given !== undefined, given };
}

/**
 * For what may be set off while something else of it is still under way, such as two settings of one record: `run` starts
 * each at once, and `busy` lasts until all have ended. No tap is lost. Where a choice may follow another of the same thing,
 * `of` names that thing: they go one after another, so that the last one holds.
 */
export function useActions() {
  const [underWay, setUnderWay] = useState(0);
  const lines = useRef(new Map<string, Promise<void>>());

  async function run(work: () => unknown, of?: string): Promise<void> {
    setUnderWay((count) => count + 1);
    const before = of !== undefined && lines.current.get(of);
    const ending = before ? before.then(() => settle(work, sayError)) : settle(work, sayError);
    if (of !== undefined) lines.current.set(of, ending);
    await ending;
    setUnderWay((count) => count - 1);
  }

  return { run, busy: underWay > 0 };
}

async function settle(work: () => unknown, say: (error: unknown) => void): Promise<void> {
  try {
    await work();
  } catch (error) {
    say(error);
  }
}
