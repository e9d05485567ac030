import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";

test("what is counted comes off stock and onto its job; what isn't matched to stock waits", async () => {
  const { read, save } = askAs("owner", createSampleServer());
  const onHand = async () =>
    (await read("materialTypes:get", { typeId: "material-removable-vinyl" }))?.items[1]?.stockOnHand;
  const cost = async () => (await read("pricing:marginForProject", { projectId: "job-1042" })).cost ?? 0;
  const before = { onHand: await onHand(), cost: await cost() };
  const { rows } = await read("equipment:pendingUsage");
  expect(await save("equipment:confirmUsage", { ids: rows.map(({ _id }) => _id) })).toEqual({ counted: 3 });
  // 23.76 of the 76 square metres on a roll, and 9.1 of them for this job, at $8.
  expect([before.onHand, await onHand()]).toEqual([2, 1.69]);
  expect((await cost()) - before.cost).toBeCloseTo(72.8);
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
  expect((await cost()) - before).toBeCloseTo(24);
});
