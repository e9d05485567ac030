/*
 * Builds the menu of one step: a title that tells the step, its machine and its state, and options
 * known by key. It changes nothing itself; whoever shows the menu carries out the chosen key.
 */
import { proofWords } from "@/records/status-words";
import { type RouteStep, shortMachine, shortStep, stepTicked } from "@/records/steps";
import type { ChooserOption, ChooserRequest } from "@/screen-kit/choosing/chooser";
import { inDigits } from "@/words/counted";

interface StepStanding {
  isNext: boolean;
  /** Of its line. */
  quantity: number;
}

/** What can be done about one step of a line, and how far it is. */
export function stepMenu(step: RouteStep, { isNext, quantity }: StepStanding): ChooserRequest {
  const { type, qtyDone } = step;
  const isDone = stepTicked(step);
  const options: ChooserOption[] = [{ key: "tick", label: isDone ? "Not done yet" : "Mark it done" }];
  // Counting is for an open step of several pieces; for a single piece the tick says it all.
  if (!isDone && quantity > 1)
    options.push({
      key: "count",
      label: "Count the pieces done",
      subtitle: qtyDone ? `${inDigits(qtyDone)} of ${inDigits(quantity)} so far` : `Out of ${inDigits(quantity)}`,
    });
  options.push({
    key: "open",
    label: OPENS[type ?? ""] ?? "Open the line",
    subtitle: OPENS[type ?? ""] ? "On the line's screen" : "Its steps, files and machine",
  });
  return { title: `${stepAndMachine(step)}: ${statusOf(step, isNext, quantity)}`, options };
}

/**
 * A type listed here changes both the label and the subtitle of "open"; any other type falls back
 * to the plain words.
 */
const OPENS: Record<string, string> = {
  artwork: "Add or see the artwork",
  print_file: "See the print file and proof",
};

/** The machine is named once, whether or not the step is called after it. */
function stepAndMachine({ name, machine }: RouteStep): string {
  // "Cut" on the machine "Zünd" becomes "Cut on Zünd", while a short name that already ends in the
  // machine stays as it is.
  const short = shortStep(name);
  if (!machine || machine === name || short.endsWith(shortMachine(machine))) return short;
  return `${short} on ${shortMachine(machine)}`;
}

function statusOf(step: RouteStep, isNext: boolean, quantity: number): string {
  const { type, state, qtyDone } = step;
  // The order matters: a tick outranks a count left at 3 of 4, and a count outranks being next, so
  // a step begun out of turn still tells its pieces.
  if (stepTicked(step)) return "Done";
  if (qtyDone) return `${inDigits(qtyDone)} of ${inDigits(quantity)} done`;
  if (!isNext) return "Still to come";
  if (type === "print_file") return proofWords(state);
  return type === "artwork" ? "Waiting on artwork" : "Up next";
}
