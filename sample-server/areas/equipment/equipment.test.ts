/*
 * Checks on the sample data that stock and a job's cost follow what the machines and the floor
 * tell of, even when both tell of the same print. Each test makes a server of its own, so nothing
 * that one saves reaches the next. Costs are compared with a reading taken beforehand, so only the
 * difference counts.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";

test("what is counted comes off stock and onto its job; what isn't matched to stock waits", async () => {
  const { read, save } = askAs("owner", createSampleServer());
  const onHand = async () =>
    (await read("materialTypes:get", { typeId: "material-removable-vinyl" }))?.items[1]?.stockOnHand;
  const cost = async () => (await read("pricing:marginForProject", { projectId: "job-1042" })).cost ?? 0;
  const before = { onHand: await onHand(), cost: await cost() };
  const { rows } = await read("equipment:pendingUsage");
  // All four waiting ids are sent, but the ink has no supplier item, so three are counted and the
  // ink is still there at the end.
  expect(await save("equipment:confirmUsage", { ids: rows.map(({ _id }) => _id) })).toEqual({ counted: 3 });
  // 14.66 of the 76 square metres on a roll; for this job it was 9.1 of another, at $10.
  expect([before.onHand, await onHand()]).toEqual([2, 1.81]);
  // 9.1 square metres at $10 make 91. The comparison is a close one because the sums are in
  // floating point.
  expect((await cost()) - before.cost).toBeCloseTo(91);
  expect((await read("equipment:pendingUsage")).rows).toMatchObject([{ name: "Yellow ink", linked: false }]);
});

test("what a printer has used, and wasted, costs the job something", async () => {
  const { read, save } = askAs("owner", createSampleServer());
  const cost = async () => (await read("pricing:marginForProject", { projectId: "job-1042" })).cost ?? 0;
  const before = await cost();
  const used = {
    material_type_id: "material-removable-vinyl",
    supplier_item_id: "item-removable-vinyl-2",
    unit: "sqm",
  };
  await save("usage:record", { stepId: "step-1042-12-3", entries: [{ ...used, qty: 2, waste: 1 }] });
  // 2 used and 1 wasted make 3 square metres, so 24 comes to $8 for each.
  expect((await cost()) - before).toBeCloseTo(24);
});

// Both orders have to end in the same figures, so neither report may depend on being the first.
test.each([
  ["the floor", "the machine"],
  ["the machine", "the floor"],
] as const)("what a print has used is gone once when %s tells of it before %s", async (first, then) => {
  const { read, save } = askAs("owner", createSampleServer());
  const cost = async () => (await read("pricing:marginForProject", { projectId: "job-1042" })).cost ?? 0;
  const before = await cost();
  const stockAndCost = async () => {
    const type = await read("materialTypes:get", { typeId: "material-clear-vinyl" });
    return [type?.items[1]?.stockOnHand, Math.round((await cost()) - before)];
  };
  const stepId = "step-1042-3-3";
  const vinyl = { material_type_id: "material-clear-vinyl", supplier_item_id: "item-clear-vinyl-2", unit: "sqm" };
  const tells = {
    "the floor": async () => {
      await save("routes:finishSteps", { stepIds: [stepId] });
      await save("usage:record", { stepId, entries: [{ ...vinyl, qty: 9.1, waste: 0.9 }] });
    },
    "the machine": () => save("equipment:confirmUsage", { ids: ["machine-use-3"] }),
  };
  await tells[first]();
  await tells[then]();
  // Of the 76 square metres on a roll, at $10: 10 with the waste, and the 9.1 that the machine has printed.
  expect(await stockAndCost()).toEqual([0.87, 100]);
  // Taking the step back removes the floor's 10 square metres but not the machine's 9.1, so the
  // cost falls from 100 to 91 and a little stock returns.
  await save("processes:setStepDone", { stepId, done: false });
  expect(await stockAndCost()).toEqual([0.88, 91]);
});
