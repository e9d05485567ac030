/*
 * Runs the proposal calls against a fresh sample server for each test and checks what comes out:
 * the steps that lines get, which price counts, and where analytics put the value.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";
import { steps } from "../routes/tables";

test("a line that is made like an earlier one gets its steps, unless the user says that it isn't", async () => {
  const server = createSampleServer();
  const { read, save } = askAs("office", server);
  const { lines } = await read("jobs:setupLines", { lines: [{ name: "Banner" }, { name: "A-frame" }] });
  const [banner, frame] = lines;
  // A null in pastSteps is how the steps are turned down; the banner keeps those that
  // jobs:setupLines found.
  const proposal = { lines: [banner, { ...frame, name: "A-frame", pastSteps: null }].flatMap((line) => line ?? []) };
  const { entityId } = await save("jobs:startFromProposal", { proposal, name: "Fete" });

  const job = await read("entities:getDetail", { entityId });
  const made = job?.items.map(({ _id }) => server.store.list(steps, { itemId: _id }).length);
  expect(made).toEqual([banner?.pastSteps?.steps.length, 0]);
});

test("a price that was typed for a line is its own, also that of a free one", async () => {
  const { read, save } = askAs("owner", createSampleServer());
  const sign = { name: "Sign", width_mm: 1000, height_mm: 1000, aiPrice: { total: 180 } };
  // The lines differ only in total: none, so that the AI's 180 counts, then 90, then 0, which must
  // not be taken for a missing price.
  const proposal = { lines: [sign, { ...sign, total: 90 }, { ...sign, total: 0 }] };
  const { entityId } = await save("jobs:startFromProposal", { proposal, name: "Fete" });
  const lines = (await read("entities:getDetail", { entityId }))?.items ?? [];
  expect(lines.map(({ attributes }) => attributes?.line_total)).toEqual([180, 90, 0]);
});

test("analytics file the work under the month that the customer wants it in", async () => {
  const { read, save } = askAs("owner", createSampleServer());
  const ahead = async () => (await read("reports:analytics", { compare: "none" })).inHand?.ahead.months ?? [];
  // The second month listed is taken, and a due date on its 15th falls inside it.
  const [, before] = await ahead();
  const proposal = { dueDate: `${before?.month}-15`, lines: [{ name: "Banner", total: 90 }] };
  await save("jobs:startFromProposal", { proposal, name: "Fete", stage: "in_progress" });
  // Only the new banner's 90 may come on top.
  expect((await ahead())[1]?.won).toBeCloseTo((before?.won ?? 0) + 90);
});
