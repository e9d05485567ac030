import { fireEvent, screen } from "expo-router/testing-library";
import { inStepOrder } from "@/records/steps";
import type { CallPath } from "@/server-calls/all-calls";
import { alerts, alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { entities } from "../../../sample-server/areas/entities/tables";
import { processes } from "../../../sample-server/areas/processes/tables";
import { steps } from "../../../sample-server/areas/routes/tables";

const business = sampleBusiness();

/** Its steps are Artwork, Print file, Printer - Latex, Hem and eyelets, Pack; the first two are done. */
const BANNER = "line-1042-13";
const openSteps = (lineId: string) => open(`/jobs/line?id=${lineId}&tab=steps`);
const stepsOf = (itemId: string) => inStepOrder(business.server.store.list(steps, { itemId }));
const namesOf = (itemId: string) =>
  stepsOf(itemId).map(({ processId }) => business.server.store.find(processes, processId)?.name);

const isPack = ({ props }: { props: { accessibilityLabel?: string } }) =>
  !!props.accessibilityLabel?.startsWith("Pack");

test("quick ticks show at once and stay, and one is taken back", async () => {
  await business.signIn("printer");
  await openSteps(BANNER);
  business.faults.set({ delay: 2000 });
  fireEvent.press(screen.getByLabelText("Mark Printer - Latex done"));
  fireEvent.press(screen.getByLabelText("Mark Pack done"));
  for (let second = 0; second < 6; second += 1) {
    await settle(300);
    expect(screen.getByText("Steps (4 of 5 done)")).toBeVisible();
  }
  business.faults.set();
  await settle(3000);
  await tap("Mark Pack not done");
  expect(stepsOf(BANNER).map(({ doneAt }) => Boolean(doneAt))).toEqual([true, true, true, false, false]);
});

test("a step moves by quick taps, but never in front of what it waits for", async () => {
  await business.signIn("office");
  await openSteps(BANNER);
  await tap(/^Printer - Latex,/);
  await tap("Move earlier");
  expect(alerts()).toEqual([["Can't move it there", expect.stringContaining("stays in front of Print on Latex")]]);

  business.faults.set({ delay: 1000 });
  for (const moves of [1, 2]) {
    await tap(/^Pack,/);
    await tap("Move earlier");
    expect(screen.getAllByLabelText(/^(Hem|Pack|Printer)/).findIndex(isPack)).toBe(2 - moves);
  }
  await settle(5000);
  expect(namesOf(BANNER)).toEqual(["Artwork", "Print file", "Pack", "Printer - Latex", "Hem and eyelets"]);
});

test("a step that moves leaves the ones in place that a colleague has moved or added meanwhile", async () => {
  await business.signIn("office");
  await openSteps(BANNER);
  const [, , print, hem, pack] = stepsOf(BANNER);
  business.colleague(({ add, patch }) => {
    patch(steps, pack?._id ?? "", { position: hem?.position });
    patch(steps, hem?._id ?? "", { position: pack?.position });
    add(steps, { itemId: BANNER, processId: "process-laminate", position: 9, materials: [] });
  });
  await tap(/^Printer - Latex,/);
  await tap("Move later");
  expect(stepsOf(BANNER)[4]?._id).toBe(print?._id);
  expect(namesOf(BANNER).slice(2)).toEqual(["Pack", "Hem and eyelets", "Printer - Latex", "Laminate"]);
});

test("a step stays behind what it waits for, also when a colleague has just put in front what it was to pass", async () => {
  await business.signIn("office");
  await openSteps(BANNER);
  const [, , , hem] = stepsOf(BANNER);
  await tap(/^Hem and eyelets,/);
  await tap("Move earlier");
  await tap(/^Printer - Latex,/);
  business.colleague(({ patch }) => patch(steps, hem?._id ?? "", { position: 0 }));
  await tap("Move earlier");
  expect(alerts()).toEqual([["That didn't save", expect.stringContaining("stays in front of Print on Latex")]]);
  expect(namesOf(BANNER)).toEqual(["Hem and eyelets", "Artwork", "Print file", "Printer - Latex", "Pack"]);
});

test("a step is added once though the answer gets lost, and a new kind of step with it", async () => {
  await business.signIn("office");
  await openSteps(BANNER);
  business.faults.set({ fail: "drop after saving", paths: ["processes:save", "processes:addToItem"] });
  await tap("Add a step");
  await type("Search your processes", "Gold edge");
  await tap("New step “Gold edge”");
  await settle(10_000);
  expect(namesOf(BANNER).slice(-2)).toEqual(["Pack", "Gold edge"]);
  expect(alertTitles()).toEqual([]);
});

test("another process takes a step's place, and the materials that it doesn't take come off", async () => {
  await business.signIn("office");
  await openSteps(BANNER);
  await tap(/^Printer - Latex,/);
  await tap("Change to another step");
  await tap(/^Printer - Flatbed,/);
  expect(alerts()).toEqual([
    ["Banner PVC came off", "The Flatbed doesn't take it. Tap the step and pick What it uses."],
  ]);
  await tap(/^Pack,/);
  await tap("Take off this line");
  user.answers = ["Take off"];
  await tap(/^Pack,/);
  await tap("Take off this line");
  expect(namesOf(BANNER)).toEqual(["Artwork", "Print file", "Printer - Flatbed", "Hem and eyelets"]);
});

test("a step takes a second change while the first is still on its way", async () => {
  await business.signIn("office");
  await openSteps(BANNER);
  business.faults.set({ delay: 1000 });
  await tap(/^Printer - Latex,/);
  await tap(/^Printed sides/);
  await tap("Double sided");
  await tap(/^Printer - Latex,/);
  await tap(/^Change what it uses/);
  await tap(/^Nothing: /);
  await settle(5000);
  expect(stepsOf(BANNER)[2]).toMatchObject({ sided: "double", materials: [] });
});

test.each<[CallPath, itemId: string, taps: (string | RegExp)[], title: string]>([
  ["processes:removeStep", BANNER, [/^Pack,/, "Take off this line"], "Steps (2 of 6 done)"],
  ["routes:swap", BANNER, [/^Printer - Latex,/, "Change to another step", /^Cut to size/], "Steps (2 of 6 done)"],
  ["routes:keepSteps", BANNER, ["Leave it"], "Steps (2 of 6 done)"],
  ["routes:skipPast", "line-1042-14", ["Not like A-frame"], "Steps (0 of 1 done)"],
])("where %s is refused, the steps show as a colleague has left them", async (path, itemId, taps, title) => {
  business.colleague(({ patch }) => patch(entities, "line-1042-14", { name: "A-frame" }));
  await business.signIn("office");
  await openSteps(itemId);
  business.colleague(({ add }) => add(steps, { itemId, processId: "process-laminate", position: 9, materials: [] }));
  business.faults.set({ fail: 422, paths: [path] });
  user.answers = ["Take off"];
  for (const label of taps) await tap(label);
  expect(alertTitles().at(-1)).toBe("That didn't save");
  expect(screen.getByText(title)).toBeVisible();
});

test("a line without steps gets those of the line beside it", async () => {
  await business.signIn("office");
  await openSteps("line-1042-14");
  await tap("Same steps as Banner");
  expect(namesOf("line-1042-14")).toEqual(namesOf(BANNER));
});

test.each(["Use these steps", "Same steps as Banner"])(
  "“%s” doesn't take off the step that a colleague has just added",
  async (button) => {
    const itemId = "line-1042-14";
    business.colleague(({ patch }) => patch(entities, itemId, { name: "A-frame" }));
    await business.signIn("office");
    await openSteps(itemId);
    business.colleague(({ add }) => add(steps, { itemId, processId: "process-pack", position: 1, materials: [] }));
    await tap(button);
    expect(alerts()).toEqual([["That didn't save", "This line has got a new step meanwhile. Look at it first."]]);
    expect(namesOf(itemId)).toEqual(["Pack"]);
    expect(screen.getByText("Steps (0 of 1 done)")).toBeVisible();
  },
);

test("a line gives its steps to the others on its job, once the user has seen what changes", async () => {
  await business.signIn("office");
  await openSteps("line-1061-1");
  user.answers = ["Change 1 line"];
  await tap("Copy these steps to other lines");
  await tap("Every other line on the job (1)");
  expect(alerts()).toEqual([
    [
      "Give 1 line these steps?",
      expect.stringMatching(/^Artwork → .*\n\nThey replace the steps on:\nIlluminated .*: 7 steps now$/),
    ],
    ["Steps copied", "1 line now has the same steps. Undo on the website takes it back."],
  ]);
  expect(namesOf("line-1061-2")).toEqual(namesOf("line-1061-1"));
});

test("steps that couldn't be read aren't steps that don't exist", async () => {
  await business.signIn("office");
  business.faults.set({ fail: 503, paths: ["processes:forItems"] });
  await openSteps(BANNER);
  await settle(5000);
  expect(screen.queryByText("No steps yet")).toBeNull();
  business.faults.set();
  await tap("Try again");
  expect(screen.getByText("Steps (2 of 5 done)")).toBeVisible();
});
