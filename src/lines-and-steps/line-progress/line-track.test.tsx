/*
 * Runs the dots of a line and the counter of pieces against a sample business, signed in as a
 * printer. The first test taps through the menu and reads the labels of the dots back; the second
 * opens the counter directly and changes the step behind its back before saving.
 */
import { act, render, screen } from "@testing-library/react-native";
import { readNow, useRpc } from "@/app-frame/reading/use-rpc";
import { phaseOf } from "@/records/status-words";
import { inTheApp } from "@/testing/in-the-app";
import { alertTitles, open, settle, tap, type } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { entities } from "../../../sample-server/areas/entities/tables";
import { steps } from "../../../sample-server/areas/routes/tables";
import { editCount } from "./edit-count";
import { LineTrack } from "./line-track";

const business = sampleBusiness();

/**
 * Reads the steps through the same query as the app, so a saved tick comes back into the dots. The
 * quantity of 4 is what makes the menu offer to count pieces.
 */
function Track({ lineId }: { lineId: string }) {
  const steps = useRpc("processes:forItems", { itemIds: [lineId] }).data?.[lineId];
  return (
    steps && <LineTrack lineId={lineId} steps={steps} parts={[]} quantity={4} phase={phaseOf({ phase: "printing" })} />
  );
}

async function openTrack(name: string) {
  const lineId = business.server.store.list(entities, { parentId: "job-1042", name })[0]?._id ?? "";
  render(<Track lineId={lineId} />, inTheApp);
  await settle();
}

/**
 * Keeps what stands before the first ". " of a label: "Cut to size: still to come. Tap to update."
 * gives "Cut to size: still to come".
 */
const dots = () => screen.getAllByLabelText(/Tap to update/).map((dot) => dot.props.accessibilityLabel.split(". ")[0]);

test("each step is a dot that tells how far it is, to tick and to take back", async () => {
  await business.signIn("printer");
  await openTrack("Window vinyl");
  expect(dots()).toEqual([
    "Artwork: done",
    "Print file: done",
    "Print on Latex: up next",
    "Cut to size: still to come",
    "Installation: still to come",
  ]);
  await tap(/^Print on Latex/);
  expect(screen.getByText(/^Count the pieces done/)).toBeVisible();
  await tap("Mark it done");
  expect(dots()[2]).toBe("Print on Latex: done");
  expect(screen.getByText("Next: Cut to size")).toBeVisible();
  // The same dot now offers to take the tick back, after which its step is up next again and no
  // longer done.
  await tap(/^Print on Latex/);
  await tap("Not done yet");
  expect(dots()[2]).toBe("Print on Latex: up next");
});

test("a count doesn't open a step again that a colleague has finished meanwhile, unasked", async () => {
  await business.signIn("printer");
  await open("/jobs");
  const [lineId, stepId] = ["line-1042-3", "step-1042-3-3"];
  const step = (await readNow("processes:forItems", { itemIds: [lineId] }))[lineId]?.find(({ _id }) => _id === stepId);
  // The editor opens before the colleague's tick, so what it started from is out of date by the
  // time of saving.
  act(() => step && editCount(lineId, step, 4));
  await settle();
  await type("How many of 4 are done", "3");
  business.colleague(({ patch }) => patch(steps, stepId, { doneAt: 1 }));
  await tap("Save");
  expect(alertTitles()).toEqual(["Print on Latex is finished by now"]);
  expect(business.calls("routes:progress")).toEqual([]);
  // Four of 4 finishes the step, as the colleague did, so it goes through without a second alert:
  // one alert and one call in all.
  await type("How many of 4 are done", "4");
  await tap("Save");
  expect([alertTitles().length, business.calls("routes:progress").length]).toEqual([1, 1]);
});
