/*
 * Drives a job's production tab as a user would, against a sample server whose replies can be
 * slowed or made to fail. Each test signs in with a role, opens a sheet and finds boxes by their
 * accessibility labels, which say the state of a step. Ticks show before they are saved, so
 * several tests check both the screen and what the server was sent or has stored. An answer to a
 * question has to be in `user.answers` before the tap that asks it.
 */
import { fireEvent, screen } from "expo-router/testing-library";
import { alerts, alertTitles, open, settle, tap, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { steps } from "../../../sample-server/areas/routes/tables";

const business = sampleBusiness();
const SHEET = "/jobs/job-1055?tab=production";
/**
 * Counts in the server's store and not on the screen, over every item whose id starts with that of
 * the job's lines.
 */
const ticked = (processId: string) =>
  business.server.store
    .list(steps, { processId })
    .filter(({ itemId, doneAt }) => itemId.startsWith("line-1055") && doneAt).length;

test("quick ticks show at once and all arrive; one is taken back after a question", async () => {
  await business.signIn("printer");
  await open(SHEET);
  // Slowed before the presses, so that the second box is pressed while the first tick is still on
  // its way.
  business.faults.set({ delay: 2000 });
  fireEvent.press(screen.getByLabelText("Pack: not done"));
  fireEvent.press(screen.getByLabelText("Installation: not done"));
  for (let second = 0; second < 6; second += 1) {
    await settle(300);
    // The two new ticks and a Pack box that was ticked beforehand make three. Looking six times
    // catches a tick that shows at first and then drops out while saving goes on.
    expect(screen.getAllByLabelText(/^(Pack|Installation): ticked by (You|Mei Tanaka)/)).toHaveLength(3);
  }
  business.faults.set();
  // Counts steps and not calls: the two may travel together or apart, but a step sent twice would
  // make 3.
  expect(business.calls("routes:finishSteps").flatMap(({ stepIds }) => stepIds)).toHaveLength(2);
  expect([ticked("process-pack"), ticked("process-install")]).toEqual([2, 1]);

  await settle(3000);
  await tap(/^Installation: ticked/);
  expect(alerts().at(-1)).toEqual(["Fence mesh: Installation", expect.stringMatching(/^Ticked by Mei Tanaka, .*\.$/)]);
  // No answer was set, so the first tap only tells who ticked the box and leaves the tick in
  // place.
  expect(ticked("process-install")).toBe(1);
  user.answers = ["Untick"];
  business.faults.set({ delay: 2000 });
  await tap(/^Installation: ticked/);
  // The box is empty at once, though the reply takes two seconds.
  expect(screen.getByLabelText("Installation: not done")).toBeVisible();
  await settle(2000);
  expect(ticked("process-install")).toBe(0);
});

test("a box says which line it is in", async () => {
  await business.signIn("printer");
  await open(SHEET);
  expect(screen.getByLabelText("Pack: not done")).toHaveProp("accessibilityHint", "Banner");
});

test("a tick that is taken back while it is still being saved stays away", async () => {
  await business.signIn("printer");
  await open(SHEET);
  business.faults.set({ delay: 3000 });
  await tap("Installation: not done");
  // Lifted after the first tap, so that only the tick is slow and the untick is asked for while it
  // is still being saved. The wait of 5 seconds outlasts the delay of 3, which gives a late reply
  // its chance to bring the tick back.
  business.faults.set();
  user.answers = ["Untick"];
  await tap(/^Installation: ticked by You/);
  await settle(5000);
  expect(screen.getByLabelText("Installation: not done")).toBeVisible();
  expect(ticked("process-install")).toBe(0);
});

test("a tick that the server refuses goes again", async () => {
  await business.signIn("printer");
  await open(SHEET);
  // Only the saving of ticks fails; reads go on as usual.
  business.faults.set({ fail: 503, paths: ["routes:finishSteps"] });
  await tap("Pack: not done");
  await settle(3000);
  expect(alertTitles()).toEqual(["That didn't save"]);
  expect(screen.getByLabelText("Pack: not done")).toBeVisible();
});

test("the boxes left in a column are ticked together", async () => {
  await business.signIn("printer");
  await open(SHEET);
  // The button carries the number of boxes left: 0 of 2 ticked leaves 2.
  user.answers = ["Tick 2"];
  expect(screen.getByRole("button", { name: /^Hem and eyelets: 0 of 2/ })).toBeVisible();
  await tap("Hem and eyelets: 0 of 2 ticked. Tap to tick every box left.");
  expect(alertTitles()).toEqual(["Tick every Hem and eyelets box?"]);
  // Both steps go in a single call.
  expect(business.calls("routes:finishSteps")).toEqual([{ stepIds: [expect.any(String), expect.any(String)] }]);
  // The invitation to tap is gone from the label, as a full column has nothing left to tick and
  // its heading gets no `onTickAll`.
  expect(screen.getByLabelText("Hem and eyelets: 2 of 2 ticked")).toBeVisible();
});

test("that a customer has approved a proof is said after a question", async () => {
  await business.signIn("printer");
  await open(SHEET);
  await tap("Print file: proof changes");
  expect(alertTitles()).toEqual(["Has the customer approved the proof?"]);
  user.answers = ["They approved it"];
  await tap("Print file: proof changes");
  // One call after two taps: the first tap had no answer and sent nothing. An approval goes by
  // `processes:setStepDone`, not by the call that saves other ticks.
  expect(business.calls("processes:setStepDone")).toEqual([{ stepId: expect.any(String), done: true }]);
  expect(business.calls("routes:finishSteps")).toEqual([]);
});

test("a proof that the customer has sent back since isn't said to be approved", async () => {
  await business.signIn("printer");
  await open("/jobs/job-1042?tab=production");
  const [proof] = business.server.store.list(steps, { itemId: "line-1042-1", state: "with_customer" });
  // Changes the store behind the screen's back, so the box still says "with them" when it is
  // pressed. The approval has to be held against the newer state, and nothing may be sent.
  business.colleague(({ patch }) => patch(steps, proof?._id ?? "", { state: "changes" }));
  user.answers = ["They approved it"];
  const [box] = screen.getAllByLabelText("Print file: proof with them");
  if (box) fireEvent.press(box);
  await settle();
  expect(alerts().at(-1)?.[1]).toMatch(/^Fascia sign, Print file: They have asked for changes since\./);
  expect(business.calls("processes:setStepDone")).toEqual([]);
});

test("others hear from the server that they can't", async () => {
  await business.signIn("office");
  await open(SHEET);
  user.answers = ["They approved it"];
  await tap("Print file: not done");
  expect(alerts().at(-1)).toEqual(["That didn't save", "Fence mesh, Print file: Ask somebody who approves proofs."]);
  expect(screen.getByLabelText("Print file: not done")).toBeVisible();
});

test("steps that couldn't be read aren't steps that don't exist", async () => {
  await business.signIn("printer");
  // Set before the sheet opens, so that its first read of the steps fails.
  business.faults.set({ fail: 503, paths: ["processes:forItems"] });
  await open(SHEET);
  await settle(5000);
  // The words for a job without steps would mislead here: its steps exist and only couldn't be
  // read.
  expect(screen.queryByText("Nothing to tick off yet")).toBeNull();
  business.faults.set();
  await tap("Try again");
  expect(screen.getByLabelText("Pack: not done")).toBeVisible();
});
