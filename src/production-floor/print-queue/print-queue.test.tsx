/*
 * Plays a printer who taps and types on the print queue, then compares what the screen shows,
 * which calls the sample server received and what its store holds. One sample business serves the
 * whole file, and most tests work on one step that starts at 4 of 8 pieces. Trouble is added from
 * outside: faults delay, refuse or drop calls, and a colleague's patch changes the store while the
 * screen still shows the old state. Where a fault or patch stands matters, since before the queue
 * opens it meets the first read and afterwards it meets a screen already drawn.
 */
import { act, fireEvent, screen, within } from "expo-router/testing-library";
import { refreshReads } from "@/app-frame/reading/query-cache";
import { alerts, alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { entities } from "../../../sample-server/areas/entities/tables";
import { printRuns, steps } from "../../../sample-server/areas/routes/tables";
import { materialUses } from "../../../sample-server/areas/usage/tables";
import { askAs } from "../../../sample-server/ask-as";

const business = sampleBusiness();
const FRAMES = "step-1049-2-3";
/**
 * The label carries the number of pieces, so a run that gains or loses one stops matching. Two
 * runs match it at the start.
 */
const FINISH_RUN = "Mark all 2 pieces on this run done";
/**
 * Looks into the store anew at each call, so an expectation sees what the server holds and not
 * what the screen claims. An unknown id gives undefined.
 */
const step = (id = FRAMES) => business.server.store.list(steps, { _id: id })[0];

async function openQueue() {
  await business.signIn("printer");
  await open("/print-queue");
}

/**
 * Returns without waiting, so several in a row land before any answer. The search stays inside the
 * A-frame row because an open piece shows a second button with the same label.
 */
const countOne = () => fireEvent.press(within(screen.getByLabelText(/^A-frame/)).getByLabelText("One more done"));

test("quick taps all count, whatever the signal, and the last piece can be taken back", async () => {
  await openQueue();
  await tap(/^4 of 8 done/);
  // With answers this slow, the three taps below are all made before the first could be confirmed.
  business.faults.set({ delay: 2000 });
  const more = within(screen.getByLabelText(/^A-frame/)).getByLabelText("One more done");
  for (let tapped = 0; tapped < 3; tapped += 1) fireEvent.press(more);
  // No time passes here, so the 7 (4 and three taps) has to come from the screen itself and not
  // from the server.
  await settle(0);
  expect(screen.getByLabelText(/^7 of 8 done/)).toBeVisible();
  await settle(9000);
  expect(step()?.qtyDone).toBe(7);
  // A call carries the new total and not a step of one, so sending it again can't add to it. Only
  // the last call is looked at, as taps may be sent together.
  expect(business.calls("routes:progress").at(-1)).toEqual({ stepId: FRAMES, qty: 7 });

  business.faults.set();
  await tap("All 8 done");
  expect(screen.queryByLabelText(/^7 of 8 done/)).toBeNull();
  expect(step()?.doneAt).toBeDefined();
  // Goes back to the 7 from before the finish, not to the 4 the test began with, and clears the
  // finishing time, too.
  await tap("Undo");
  expect(step()).toMatchObject({ qtyDone: 7, doneAt: undefined });
  expect(screen.getByLabelText(/^7 of 8 done/)).toBeVisible();
});

test("whose sign-in the server ends hears that the count isn't saved", async () => {
  await openQueue();
  await tap(/^4 of 8 done/);
  business.faults.set({ refuseTokens: true });
  countOne();
  await settle(3000);
  // The message names the count that was tried, 4 and one more, so the printer knows which tap to
  // make again.
  expect(alerts()).toEqual([["That didn't save", "A-frame, 5 of 8: Please sign in again."]]);
});

test("two people count the same pieces, and every piece counts", async () => {
  await openQueue();
  await tap(/^4 of 8 done/);
  // Writes to the store behind the app's back: the screen goes on showing the old count until it
  // reads or saves again.
  const colleagueCounts = (qtyDone: number) => business.colleague(({ patch }) => patch(steps, FRAMES, { qtyDone }));
  colleagueCounts(5);
  // Only the first count is saved without an answer. The colleague's 5 and two taps make 7;
  // starting from the 4 on the screen would give 6, and adding the taps again after the lost
  // answer would go past 7.
  business.faults.set({ fail: "drop after saving", paths: ["routes:progress"], times: 1 });
  for (let tapped = 0; tapped < 2; tapped += 1) countOne();
  await settle(5000);
  expect(step()?.qtyDone).toBe(7);
  expect([screen.getByLabelText(/^7 of 8 done/), alertTitles()]).toEqual([expect.anything(), []]);

  // The screen still says 7 here. One fewer is taken from the colleague's 6, which gives 5.
  colleagueCounts(6);
  await tap("One fewer done");
  expect(step()?.qtyDone).toBe(5);
  // The tap takes the colleague's 7 to 8, and reaching the full number finishes the step. Undo
  // then has to return to 7, although this screen last showed 5.
  colleagueCounts(7);
  countOne();
  await settle();
  expect(step()?.doneAt).toBeDefined();
  await tap("Undo");
  expect(step()).toMatchObject({ qtyDone: 7, doneAt: undefined });

  // One fewer than 8 would be 7, but a count must not open a step that somebody else has finished.
  // The store stays as it was and the printer is told.
  business.colleague(({ patch }) => patch(steps, FRAMES, { qtyDone: 8, doneAt: Date.now() }));
  await tap("One fewer done");
  expect(step()).toMatchObject({ qtyDone: 8, doneAt: expect.anything() });
  expect(alertTitles()).toEqual(["That didn't save"]);
});

test("two people who count the last pieces don't count more than there are", async () => {
  await openQueue();
  await tap(/^4 of 8 done/);
  business.colleague(({ patch }) => patch(steps, FRAMES, { qtyDone: 7 }));
  // Two more on the colleague's 7 would be 9. The total stops at the 8 there are, and both taps
  // travel in one call.
  for (let tapped = 0; tapped < 2; tapped += 1) countOne();
  await settle();
  expect(business.calls("routes:progress")).toEqual([{ stepId: FRAMES, qty: 8 }]);
});

test("what a colleague counts on from a count that got no answer isn't counted twice", async () => {
  await openQueue();
  await tap(/^4 of 8 done/);
  business.faults.set({ fail: "drop after saving", paths: ["routes:progress"], times: 1, delay: 2000 });
  countOne();
  // Moves on in the smallest steps until the server has saved the 5, so the colleague's 6 falls
  // between that saving and the app's next try.
  while (step()?.qtyDone === 4) await settle(1);
  business.colleague(({ patch }) => patch(steps, FRAMES, { qtyDone: 6 }));
  countOne();
  await settle(20_000);
  // The 5 was saved, the colleague made it 6, and the second tap makes 7. An 8 would mean that the
  // first tap had been added twice.
  expect(step()?.qtyDone).toBe(7);
});

test("a run is finished together and comes back with Undo, also after a first try that failed", async () => {
  await openQueue();
  const [first] = screen.getAllByLabelText(FINISH_RUN);
  // Both presses go to the same button before anything is drawn again. The second may neither send
  // the run twice nor finish the run below it.
  if (first) for (let tapped = 0; tapped < 2; tapped += 1) fireEvent.press(first);
  // Kept short, because the cover that holds off taps goes away by itself after a while.
  await settle(10);
  // The other run has moved up to where the finger is.
  expect(screen.getByTestId("resting")).toBeTruthy();
  await settle();
  expect(business.calls("routes:runDone")).toHaveLength(1);
  expect(screen.getByText("Run done: 2 pieces")).toBeVisible();

  // The first Undo fails, so the run stays done and only the other one is listed. Undo must still
  // be there for the second tap, which brings the list back to two.
  business.faults.set({ fail: 503, paths: ["routes:runDone"] });
  await tap("Undo");
  expect(alertTitles()).toEqual(["That didn't save"]);
  expect(screen.getAllByLabelText(FINISH_RUN)).toHaveLength(1);
  business.faults.set();
  await tap("Undo");
  expect(screen.getAllByLabelText(FINISH_RUN)).toHaveLength(2);
});

test("a run that never got done isn't called done since a colleague has broken it up", async () => {
  await openQueue();
  // The steps let go of the run before it is removed, so none is left pointing at a run that
  // doesn't exist.
  business.colleague(({ list, patch, remove }) => {
    for (const { _id } of list(steps, { runId: "run-banners" })) patch(steps, _id, { runId: undefined });
    remove(printRuns, "run-banners");
  });
  // Nothing is saved, yet the run is gone from the server. An app that took a missing run for a
  // finished one would report it as done here.
  business.faults.set({ fail: "drop before saving", paths: ["routes:runDone"] });
  // The banners are the last of the two runs that carry this label.
  const banners = screen.getAllByLabelText(FINISH_RUN).at(-1);
  if (banners) fireEvent.press(banners);
  await settle(3000);
  expect(alertTitles()).toEqual(["That didn't save"]);
  expect(screen.queryByText(/^Run done/)).toBeNull();
});

// Each row gives the piece that moves, the run it then belongs to and how many pieces the run has
// afterwards: 2 and one more is 3, 2 less one is 1.
test.each([
  ["put on", "step-1043-2-3", "run-banners", 3],
  ["taken off", "step-1044-1-3", undefined, 1],
])(
  "a run with a piece that somebody has %s meanwhile isn't finished as it was seen",
  async (_what, id, runId, left) => {
    await openQueue();
    business.colleague(({ patch }) => patch(steps, id, { runId }));
    // The screen still offers the run with 2 pieces, as it was before the colleague's change. The
    // server has to refuse that, or a piece the printer never saw would be marked done.
    const banners = screen.getAllByLabelText(FINISH_RUN).at(-1);
    if (banners) fireEvent.press(banners);
    await settle(3000);
    expect(alerts()).toEqual([["That didn't save", "This run has changed meanwhile. Look at it again."]]);
    // Holds for both cases: the piece that joined isn't finished unseen, and the one that left
    // isn't finished with its old run.
    expect(step(id)?.doneAt).toBeUndefined();
    expect(screen.getByLabelText(`Mark all ${left} pieces on this run done`)).toBeVisible();
  },
);

test("what was taken back or broken up isn't called unsaved when only the answer got lost", async () => {
  await openQueue();
  // The server does the work but its answer never arrives, so the app has to find out for itself
  // whether the change was made.
  const losing = (path: string) => business.faults.set({ fail: "drop after saving", paths: [path] });
  // Opens the row for both rounds below. Another tap on it would close it again.
  await tap(/^4 of 8 done/);
  // The count that Undo returns to decides which answer gets lost: a count above nothing goes back
  // through routes:progress, and 0 through processes:setStepDone.
  for (const [count, path] of [
    [4, "routes:progress"],
    [0, "processes:setStepDone"],
  ] as const) {
    business.colleague(({ patch }) => patch(steps, FRAMES, { qtyDone: count }));
    // The patched count has to be on the screen before the step is finished, since Undo returns to
    // the count seen then.
    refreshReads();
    await settle();
    await tap("All 8 done");
    losing(path);
    await tap("Undo");
    await settle(3000);
    expect(screen.getByLabelText(`${count} of 8 done. Count, or mark them all done`)).toBeVisible();
    business.faults.set();
  }

  const [firstRun] = screen.getAllByLabelText(FINISH_RUN);
  if (firstRun) fireEvent.press(firstRun);
  await settle();
  // Set only after the run was finished, because finishing and taking back use the same path and
  // only the second should lose its answer.
  losing("routes:runDone");
  await tap("Undo");
  await settle(3000);
  expect(screen.getAllByLabelText(FINISH_RUN)).toHaveLength(2);

  await tap(/^Clear vinyl for both shopfronts/);
  losing("routes:leaveRun");
  // Lined up before the tap, as the question comes up during it.
  user.answers = ["Break it up"];
  await tap("Break up the run");
  await settle(3000);
  // The broken-up run no longer offers to be finished as one, which leaves the other.
  expect(screen.getAllByLabelText(FINISH_RUN)).toHaveLength(1);
  // That was the question.
  expect(alertTitles()).toEqual(["Break up this run?"]);
});

test("what a colleague has finished meanwhile isn't taken back with the rest of its material", async () => {
  const [mine, theirs] = ["step-1042-9-3", "step-1053-2-3"];
  business.colleague(({ get, patch }) => {
    const { attributes } = get(entities, "line-1042-9");
    // The line's other attributes are carried over, so only the number of pieces changes. With 3
    // pieces and 1 counted, this step has a count of its own for Undo to restore.
    patch(entities, "line-1042-9", { attributes: { ...attributes, quantity: 3 } });
    patch(steps, mine, { qtyDone: 1 });
  });
  await openQueue();
  await tap("Material: Any");
  await tap(/^Acrylic 20mm Black/);
  // Comes after the list was drawn, so the button still says 2 while only one step is left to
  // finish. The message has to report 1.
  business.colleague(({ patch }) => patch(steps, theirs, { doneAt: 1, doneBy: "lachlan" }));
  await tap("Done for all 2", 2);
  expect(step(mine)?.doneAt).toBeDefined();
  expect(screen.getByText(/^1 done on Acrylic 20mm Black/)).toBeVisible();
  // It opens again, and its count fails.
  business.faults.set({ fail: 503, paths: ["routes:progress"], times: 1 });
  // This try opens the step and then fails on its count. The next one has to send just the count,
  // which is why the calls below show one opening and two counts.
  await tap("Undo");
  expect(alertTitles()).toEqual(["That didn't save"]);
  await tap("Undo");
  expect(step(mine)?.qtyDone).toBe(1);
  // The colleague's finishing time of 1 is untouched, so Undo only reached what this printer had
  // finished.
  expect([step(mine)?.doneAt, step(theirs)?.doneAt]).toEqual([undefined, 1]);
  // Not every server opens a step again by its count.
  expect(business.calls("processes:setStepDone")).toEqual([{ stepId: mine, done: false }]);
  expect(business.calls("routes:progress")).toEqual(Array(2).fill({ stepId: mine, qty: 1 }));
});

test("the queue comes with the chips and colours of its processes", async () => {
  business.faults.set({ delay: 500 });
  await openQueue();
  // Stops at the first moment the rows are there, and the chip is looked for without any more
  // waiting. A read of the processes that began only after the queue had come would still be 500
  // short.
  while (!screen.queryByLabelText(/^A-frame/)) await settle(5);
  expect(screen.getByLabelText("Just mine")).toBeVisible();
});

test("while the queue is still finding its order, no piece takes the tap that was meant for another", async () => {
  // The first read of the processes fails while the queue itself arrives, so the rows are drawn
  // before the app knows enough to put them in order.
  business.faults.set({ fail: 503, paths: ["processes:list"], times: 1 });
  await openQueue();
  expect(screen.getByLabelText(/^A-frame/)).toBeVisible();
  while (!screen.queryByLabelText("Just mine")) await settle(5);
  expect(screen.getByTestId("resting")).toBeTruthy();
  // The cover must also go away again by itself, or the queue would take no taps at all.
  await settle();
  expect(screen.queryByTestId("resting")).toBeNull();
});

test("a count that was typed is kept when its piece closes, and doesn't open a step again that a colleague has finished", async () => {
  await openQueue();
  await tap(/^4 of 8 done/);
  await type("How many done, of 8", "6");
  // Closing the row is what saves the typed 6. The label still says 4 because typing alone sends
  // nothing.
  await tap(/^4 of 8 done/);
  expect(step()?.qtyDone).toBe(6);

  await tap(/^6 of 8 done/);
  await type("How many done, of 8", "7");
  business.colleague(({ patch }) => patch(steps, FRAMES, { qtyDone: 8, doneAt: 1 }));
  // Closing tries to save 7, but the colleague's finished 8 stands and the printer hears that the
  // count wasn't taken.
  await tap(/^6 of 8 done/);
  expect(step()).toMatchObject({ qtyDone: 8, doneAt: 1 });
  expect(alertTitles()).toEqual(["That didn't save"]);
});

test.each([
  ["row", 0],
  ["count", 1],
])("one more beside the %s goes on from what is typed", async (_where, index) => {
  await openQueue();
  await tap(/^4 of 8 done/);
  const inRow = within(screen.getByLabelText(/^A-frame/)).getByLabelText("One more done");
  // An open piece has one such button in its row and the next beside its count field. The index
  // counts on from the row's own button: 0 is that one, 1 is the one after it.
  const all = screen.getAllByLabelText("One more done");
  await type("How many done, of 8", "2");
  fireEvent.press(all[all.indexOf(inRow) + index] ?? inRow);
  await settle();
  // One more than the typed 2. Going on from the saved 4 would show 5.
  expect(screen.getByLabelText("How many done, of 8")).toHaveDisplayValue("3");
  await tap(/^3 of 8 done/);
  expect(step()?.qtyDone).toBe(3);
});

// A typed 1 and two taps make 3. An empty field falls back to the saved 4, so one more makes 5. A
// typed 44 counts as the 8 there are, so one fewer makes 7.
test.each([
  ["1", "One more done", 2, 3],
  ["", "One more done", 1, 5],
  ["44", "One fewer done", 1, 7],
])("with “%s” typed, “%s” tapped %i times at once makes it %i", async (typed, label, times, done) => {
  await openQueue();
  await tap(/^4 of 8 done/);
  await type("How many done, of 8", typed);
  // Where the row doesn't have the button, the one beside the count is used.
  const button = within(screen.getByLabelText(/^A-frame/)).queryByLabelText(label) ?? screen.getByLabelText(label);
  // One act around all the presses keeps the screen from being drawn between them, so the second
  // tap can't rely on a fresh value from the first.
  await act(async () => {
    for (let tapped = 0; tapped < times; tapped += 1) fireEvent.press(button);
  });
  await settle();
  expect([step()?.qtyDone, step()?.doneAt]).toEqual([done, undefined]);
});

test("a piece that couldn't be finished comes back, and no other takes its tap", async () => {
  await openQueue();
  await tap(/^4 of 8 done/);
  business.faults.set({ fail: 503, paths: ["routes:progress"], delay: 1000 });
  await tap("All 8 done");
  // The piece leaves the list before the server has answered, which is why a failure has to bring
  // it back.
  expect(screen.queryByLabelText(/^4 of 8 done/)).toBeNull();
  // Goes on in small steps to catch the moment of its return, while the cover is still up.
  while (!screen.queryByLabelText(/^4 of 8 done/)) await settle(5);
  // What it pushes on takes no tap that was meant for another.
  expect(screen.getByTestId("resting")).toBeTruthy();
  // Others may have failed with it.
  expect(alerts()).toEqual([["That didn't save", expect.stringMatching(/^A-frame, 8 of 8: /)]]);
});

// Two off the 4 leaves 2. With none counted there is nothing to take off, and the step ends up
// without a count.
test.each([
  { done: 4, left: 2 },
  { done: 0, left: undefined },
])("of $done pieces two are made again once, though the answer gets lost", async ({ done, left }) => {
  business.colleague(({ patch }) => patch(steps, FRAMES, { qtyDone: done }));
  await openQueue();
  await tap(new RegExp(`^${done} of 8 done`));
  await tap("Reprint");
  await type(/^How many to make again/, "2");
  await type("Why", "Banding");
  business.faults.set({ fail: "drop after saving", paths: ["routes:reprint"] });
  await tap("Make 2 again");
  await settle(3000);
  expect(step()?.qtyDone).toBe(left);
  // The lost answer must not lead to a second call, which would put back two more pieces.
  expect(business.calls("routes:reprint")).toHaveLength(1);
  expect(screen.queryByText("Make 2 again")).toBeNull();
  expect(alertTitles()).toEqual([]);
});

test("pieces that nobody has put back aren't said to be made again because a colleague has counted fewer", async () => {
  await openQueue();
  await tap(/^4 of 8 done/);
  await tap("Reprint");
  await type(/^How many to make again/, "3");
  await type("Why", "Banding");
  business.faults.set({ fail: "drop before saving", delay: 1000, paths: ["routes:reprint"] });
  await tap("Make 3 again");
  // Long enough for the call to be under way and too short for it to fail, so the colleague's
  // count changes in between.
  await settle(300);
  // 3 is fewer than 4, but three pieces made again would have left 1. A lower count alone doesn't
  // prove that this reprint was saved.
  business.colleague(({ patch }) => patch(steps, FRAMES, { qtyDone: 3 }));
  await settle(5000);
  expect(business.calls("routes:reprint")).toHaveLength(1);
  expect(alertTitles()).toEqual(["That didn't save"]);
  expect(screen.getByText("Make 3 again")).toBeVisible();
});

test("pieces that may have been put back already are made again only after a question", async () => {
  business.colleague(({ patch }) => patch(steps, FRAMES, { qtyDone: 0 }));
  await openQueue();
  await tap(/^0 of 8 done/);
  await tap("Reprint");
  await type("Why", "Banding");
  // Nor can anybody look whether they were.
  business.faults.set({ fail: "drop after saving", paths: ["routes:reprint", "usage:suggest"] });
  await tap("Make 1 again");
  // Gives the app time to stop looking for an answer. With no piece counted, the step's count
  // can't show whether the reprint arrived.
  await settle(10_000);
  business.faults.set();
  // No answer is lined up for the question, so nothing more is sent and the calls stay at one.
  await tap("Make 1 again");
  expect(alertTitles()).toEqual(["That may not have saved", "Some may have been put back already"]);
  expect(business.calls("routes:reprint")).toHaveLength(1);
  user.answers = ["Make these, too"];
  await tap("Make 1 again");
  expect(business.calls("routes:reprint")).toHaveLength(2);
});

test("pieces that were put back after the app had given up are made again only after a question", async () => {
  business.colleague(({ patch }) => patch(steps, FRAMES, { qtyDone: 0 }));
  await openQueue();
  await tap(/^0 of 8 done/);
  await tap("Reprint");
  await type("Why", "Banding");
  business.faults.set({ fail: "drop before saving", paths: ["routes:reprint"], times: 1 });
  await tap("Make 1 again");
  await settle(5000);
  // The same reprint arrives by a way other than the app's screen, so it isn't among the calls
  // counted below. The app has to notice it before it sends its own again.
  await askAs("printer", business.server).save("routes:reprint", { stepId: FRAMES, qty: 1, reason: "Banding" });
  await tap("Make 1 again");
  expect(alertTitles()).toEqual(["That didn't save", "Some may have been put back already"]);
  expect(business.calls("routes:reprint")).toHaveLength(1);
});

test("a piece that a colleague has put back already is made again twice only after a question", async () => {
  await openQueue();
  await tap(/^4 of 8 done/);
  await tap("Reprint");
  await type("Why", "Banding");
  // The form was opened at 4 done. The drop to 3 is the "1 piece fewer" that the question speaks
  // of.
  business.colleague(({ patch }) => patch(steps, FRAMES, { qtyDone: 3 }));
  await tap("Make 1 again");
  expect(alerts()).toEqual([
    ["Some have been put back meanwhile", "1 piece fewer is done than when you opened this. Do you mean others?"],
  ]);
  expect(business.calls("routes:reprint")).toEqual([]);
  user.answers = ["Make these, too"];
  await tap("Make 1 again");
  // The colleague's 3 less the one made again after the printer has agreed.
  expect(step()?.qtyDone).toBe(2);
});

test("pieces that got lost on their way are sent again, though their material was used for something else since", async () => {
  business.colleague(({ patch }) => patch(steps, FRAMES, { qtyDone: 0 }));
  await openQueue();
  await tap(/^0 of 8 done/);
  await tap("Reprint");
  await type("Why", "Banding");
  business.faults.set({ fail: "drop before saving", paths: ["routes:reprint"] });
  await tap("Make 1 again");
  await settle(3000);
  expect(alertTitles()).toEqual(["That didn't save"]);

  business.faults.set();
  // Puts plenty of time between the lost try and the use below, so the two can't be taken for one.
  await settle(120_000);
  const [material_type_id = ""] = (step()?.materials ?? []).map((one) => one.material_type_id);
  // The same material, but used on another step. It must not pass for a trace of the lost reprint,
  // which would hold up the second try with a question.
  const use = { stepId: "step-1053-1-4", material_type_id, qty: 3, unit: "sheet", by: "ali", at: Date.now() };
  business.colleague(({ add }) => add(materialUses, { ...use, source: "floor" }));
  await tap("Make 1 again");
  expect(business.calls("routes:reprint")).toHaveLength(2);
});

test("what is being saved can't be called off, and its words are still there when it fails", async () => {
  await openQueue();
  await tap(/^4 of 8 done/);
  await tap("Reprint");
  await type("Why", "Banding");
  business.faults.set({ fail: 503, delay: 2000, paths: ["routes:reprint"] });
  await tap("Make 1 again");
  // Comes while the call is still under way, so it must not close the form: the failure would then
  // have no words to return to.
  await tap("Cancel");
  await settle(5000);
  expect(alertTitles()).toEqual(["That didn't save"]);
  expect(screen.getByLabelText("Why").props.value).toBe("Banding");
});

test("what a finished print has really used is told", async () => {
  await openQueue();
  await tap(/^4 of 8 done/);
  await tap("All 8 done");
  await tap("Change what was used");
  await type("How much was used", "1.5.2");
  await tap("That's what I used");
  expect(alerts()).toEqual([["That didn't save", "“1.5.2” isn't a number."]]);
  // A comma is refused and not quietly read as some other amount, such as 15.
  await type("How much was used", "1,5");
  await tap("That's what I used");
  expect(alerts().at(-1)).toEqual(["That didn't save", "“1,5” isn't a number."]);
  await type("How much was used", "3");
  await tap("That's what I used");
  expect(business.calls("usage:record").at(-1)?.entries[0]).toMatchObject({ qty: 3, unit: "sheet" });
  expect(screen.getByText(/Noted what was used\.$/)).toBeVisible();

  await tap("Change what was used");
  await type("How much was used", "4");
  await tap("That's what I used");
  // The second telling replaces the first. If both were kept, 7 sheets would come off the stock
  // for one print.
  expect(business.server.store.list(materialUses, { stepId: FRAMES }).map(({ qty }) => qty)).toEqual([4]);
});

test("what somebody else has told of a finished print meanwhile isn't counted off stock twice", async () => {
  const colleague = askAs("owner", business.server);
  await openQueue();
  await tap(/^4 of 8 done/);
  await tap("All 8 done");
  await tap("Change what was used");
  // The planned entry supplies the material and its unit, so the colleague's note differs from the
  // printer's only in its amount.
  const [planned] = (await colleague.read("usage:suggest", { stepId: FRAMES })).planned;
  await colleague.save("usage:record", { stepId: FRAMES, entries: [{ ...planned, qty: 5 }], replace: true });
  // The form was opened before the colleague's 5 was saved. It has to show that amount and ask,
  // not overwrite it.
  await tap("That's what I used");
  expect(alerts()).toEqual([["This has changed meanwhile", expect.stringMatching(/^It says now:\n\n5 sheets /)]]);
  user.answers = ["Save mine"];
  await type("How much was used", "4");
  await tap("That's what I used");
  expect(business.server.store.list(materialUses, { stepId: FRAMES }).map(({ qty }) => qty)).toEqual([4]);
});

test("what a colleague has told since a try that got lost isn't replaced without a question", async () => {
  await openQueue();
  await tap(/^4 of 8 done/);
  await tap("All 8 done");
  await tap("Change what was used");
  await type("How much was used", "3");
  business.faults.set({ fail: "drop before saving", delay: 1000, paths: ["usage:record"] });
  await tap("That's what I used");
  // The call has to be on its way under the first fault before the next faults are set.
  await settle(300);
  // Nor can anybody look whether it arrived.
  business.faults.set({ fail: "drop before saving", paths: ["routes:recent"] });
  await settle(10_000);
  business.faults.set();
  const colleague = askAs("owner", business.server);
  const [planned] = (await colleague.read("usage:suggest", { stepId: FRAMES })).planned;
  await colleague.save("usage:record", { stepId: FRAMES, entries: [{ ...planned, qty: 5 }], replace: true });
  await tap("That's what I used");
  expect(alertTitles()).toEqual(["That may not have saved", "This has changed meanwhile"]);
  // The question got no answer, so the colleague's 5 stays and the lost 3 is not written over it.
  expect(business.server.store.list(materialUses, { stepId: FRAMES }).map(({ qty }) => qty)).toEqual([5]);
});

// The number is how often the read of recent prints fails: not at all, or three times before it
// succeeds.
test.each([
  ["", 0],
  [", also when it couldn't be read at first", 3],
])("what was wasted before the step was done isn't taken for somebody else's word%s", async (_when, times) => {
  const colleague = askAs("owner", business.server);
  const [planned] = (await colleague.read("usage:suggest", { stepId: FRAMES })).planned;
  // Waste alone, noted while the step was still open. It belongs to the same print and is no rival
  // account of it.
  await colleague.save("usage:record", { stepId: FRAMES, entries: [{ ...planned, qty: 0, waste: 1 }] });
  await openQueue();
  await tap(/^4 of 8 done/);
  await tap("All 8 done");
  business.faults.set({ fail: 503, paths: ["routes:recent"], times });
  await tap("Change what was used");
  await settle(3000);
  await tap("That's what I used");
  expect(alerts()).toEqual([]);
  // Without replace the new amount is added beside the earlier waste, which would otherwise be
  // lost.
  expect(business.calls("usage:record")).toEqual([expect.not.objectContaining({ replace: true })]);
});

test("the stock can't change any more while what was used is being sent", async () => {
  await openQueue();
  await tap(/^Recently printed/);
  const [newest] = screen.getAllByLabelText("What was used");
  if (newest) fireEvent.press(newest);
  await settle();
  // Keeps the call under way while the other stock is tapped, so what the form shows stays what
  // was sent.
  business.faults.set({ delay: 2000 });
  await tap("That's what I used");
  await tap(/^REMOVABLE VINYL 1520/);
  expect(screen.getByLabelText(/^REMOVABLE VINYL 1520/)).not.toBeChecked();
});

test("what was really used is noted once though answers get lost, and keeps the waste and the batch", async () => {
  await openQueue();
  await tap(/^Recently printed/);
  // Corrects the newest print and loses the answer on purpose. Only the amount is typed, so waste
  // and batch have to come through from what was noted before.
  const correct = async (qty: string, delay = 0) => {
    const [newest] = screen.getAllByLabelText("What was used");
    if (newest) fireEvent.press(newest);
    await settle();
    await type("How much was used", qty);
    business.faults.set({ fail: "drop after saving", delay, paths: ["usage:record"] });
    await tap("That's what I used");
  };
  await correct("5");
  await settle(3000);
  expect(alertTitles()).toEqual([]);
  expect(screen.getByText(/^Used: 5 m² .* · roll 3, lot 24A \(0.4 wasted\)$/)).toBeVisible();

  business.faults.set();
  await correct("6", 1000);
  // The second record has to reach the server before the reads are broken as well, or the faults
  // set next would no longer apply to it.
  while (business.calls("usage:record").length < 2) await settle(100);
  // Nor can anybody look whether it arrived.
  business.faults.set({ fail: "drop after saving", paths: ["routes:recent"] });
  await settle(10_000);
  expect(alertTitles()).toEqual(["That may not have saved"]);
  business.faults.set();
  // Now the app can look, finds the 6 already noted and says so without a third call.
  await tap("That's what I used");
  expect(screen.getByText("Noted what was really used")).toBeVisible();
  expect(business.calls("usage:record").map(({ entries }) => entries[0]?.qty)).toEqual([5, 6]);
});

// Each row types into one field only. The rest has to come from the colleague's 7, 0.9 and lot 25,
// not from what the form showed when it was opened.
test.each([
  ["How much was used", "5", { qty: 5, waste: 0.9, batch: "lot 25" }],
  ["Roll or batch", "lot 26", { qty: 7, waste: 0.9, batch: "lot 26" }],
])("“%s” of a print changes and leaves what a colleague has told of it meanwhile", async (field, typed, told) => {
  await openQueue();
  await tap(/^Recently printed/);
  const [newest] = screen.getAllByLabelText("What was used");
  if (newest) fireEvent.press(newest);
  await settle();
  // Picked out by its batch before the colleague changes it, since afterwards it couldn't be found
  // this way.
  const [use] = business.server.store.list(materialUses).filter(({ batch }) => batch === "roll 3, lot 24A");
  business.colleague(({ patch }) => patch(materialUses, use?._id ?? "", { qty: 7, waste: 0.9, batch: "lot 25" }));
  await type(field, typed);
  await tap("That's what I used");
  expect(business.server.store.list(materialUses, { stepId: use?.stepId })).toEqual([expect.objectContaining(told)]);
});

test("the office hears once of other stock, and of each note, though answers get lost", async () => {
  await openQueue();
  await tap(/^4 of 8 done/);
  await tap("Change stock");
  await tap(/^CORFLUTE 3/);
  await tap("Out of stock");
  const lost = { fail: "drop after saving" } as const;
  // The read is lost along with the change, so the app can't check for itself and has to say that
  // it doesn't know.
  business.faults.set({ ...lost, paths: ["usage:changeStock", "usage:suggest"] });
  await tap("Use this stock");
  await settle(10_000);
  expect(alertTitles()).toEqual(["That may not have saved"]);
  business.faults.set();
  await tap("Use this stock");
  expect(screen.getByText("Stock changed. The office has been told.")).toBeVisible();
  // The second tap found the change already made. Another call would have told the office twice.
  expect(business.calls("usage:changeStock")).toHaveLength(1);

  await tap("Note");
  await type("What should the next person know?", "Sheet 2");
  business.faults.set({ ...lost, paths: ["routes:note", "routes:queue", "routes:recent"] });
  await tap("Add note");
  await settle(10_000);
  business.faults.set();
  // Other words make this a new note, which has to be sent although the one before is still in
  // doubt. The first must not be sent again with it.
  await type("What should the next person know?", "Sheet 3");
  await tap("Add note");
  expect(screen.getByText("Note added")).toBeVisible();
  expect(business.calls("routes:note").map(({ note }) => note)).toEqual(["Sheet 2", "Sheet 3"]);
});

test.each([
  ["changed", "Change stock", ["Out of stock", "Use this stock"]],
  ["put back for a reprint", "Reprint", ["Make 1 again"]],
])("stock that is %s leaves the step's other material as a colleague has just chosen it", async (_what, task, taps) => {
  // Gives the full list of both materials, as a patch of the step sets them together.
  const onStock = (board?: string, foam?: string) => [
    { material_type_id: "material-corflute", options: {}, supplier_item_id: board },
    { material_type_id: "material-foamboard", options: {}, supplier_item_id: foam },
  ];
  const [thin, planned, theirs] = ["item-corflute-2", "item-foamboard-1", "item-foamboard-2"];
  business.colleague(({ add, patch }) => {
    patch(steps, FRAMES, { materials: onStock("item-corflute-1", planned) });
    // In the reprint case no stock is tapped, and the board expected at the end is the one from
    // this use on another step.
    const use = { stepId: "step-1053-1-4", material_type_id: "material-corflute", supplier_item_id: thin, by: "ali" };
    add(materialUses, { ...use, qty: 3, unit: "sheet", at: Date.now(), source: "floor" });
  });
  await openQueue();
  await tap(/^4 of 8 done/);
  await tap(task);
  if (task === "Reprint") await type("Why", "Banding");
  else await tap(/^CORFLUTE 3/);
  // Only the foam differs from what the form has read. Saving the whole list as it was read would
  // put the planned foam back.
  business.colleague(({ patch }) => patch(steps, FRAMES, { materials: onStock("item-corflute-1", theirs) }));
  for (const label of taps) await tap(label);
  expect(step()?.materials.map(({ supplier_item_id }) => supplier_item_id)).toEqual([thin, theirs]);
});

test("what is being told of the material stays, whatever is read meanwhile", async () => {
  await openQueue();
  await tap(/^4 of 8 done/);
  await tap("All 8 done");
  await tap("Change what was used");
  await type("How much was used", "3");
  business.faults.set({ fail: 503, paths: ["usage:suggest"] });
  refreshReads();
  await settle(3000);
  // Proves that the material was really read again. Without that the typed 3 would stay anyway and
  // the test would show nothing.
  expect(business.calls("usage:suggest").length).toBeGreaterThan(1);
  expect(screen.getByLabelText("How much was used")).toHaveProp("value", "3");
});

test("a swap without an answer is taken for made only when it was", async () => {
  await openQueue();
  await tap(/^4 of 8 done/);
  const makeThinner = async () => {
    for (const choice of ["Swap", "Corflute", "3mm"]) await tap(choice);
    await settle(1000);
  };
  business.faults.set({ fail: "drop before saving", paths: ["routes:swap"] });
  await makeThinner();
  expect(alertTitles()).toEqual(["That didn't save"]);
  // This time the swap is made and only its answer is lost, so no second message joins the one
  // from the first try.
  business.faults.set({ fail: "drop after saving", paths: ["routes:swap"] });
  await makeThinner();
  expect(alertTitles()).toHaveLength(1);
  expect(step()?.materials[0]?.options).toEqual({ thickness: "3" });
});

test("a machine that was chosen isn't called unsaved when only the answer got lost", async () => {
  await openQueue();
  await tap(/^4 of 8 done/);
  await tap("Change the machine");
  business.faults.set({ fail: "drop after saving", paths: ["routes:setMachine"] });
  await tap("Flatbed");
  await settle(1000);
  // One call and no message: the app has learned that the machine was set without choosing it
  // again.
  expect(business.calls("routes:setMachine")).toHaveLength(1);
  expect(alertTitles()).toEqual([]);
});
