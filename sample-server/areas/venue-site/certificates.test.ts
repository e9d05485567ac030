/*
 * Checks on a sample server that saving a newer induction replaces the lapsed one in a job's
 * check, instead of listing its holder twice.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";

test("who has renewed an induction is inducted once, for as long as the new one holds", async () => {
  const { read, save } = askAs("printer", createSampleServer());
  const inducted = async () => (await read("venueSite:jobCheck", { jobId: "job-1043" }))?.inducted ?? [];
  const before = await inducted();
  const induction = { kind: "induction", venueId: "venue-wharfside", number: null, note: null, doneOn: null };
  await save("venueSite:saveInduction", { ...induction, expiresOn: "2199-12-31" });
  const renewed = { name: "Mei Tanaka", current: true, expiresOn: "2199-12-31" };
  // Comparing the whole list also proves that everybody else stayed as they were, in the same
  // order.
  expect(await inducted()).toEqual(before.map((one) => (one.name === renewed.name ? renewed : one)));
  expect(before).toContainEqual(expect.objectContaining({ name: renewed.name, current: false }));
});
