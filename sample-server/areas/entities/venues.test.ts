/*
 * Checks, through the calls of a sample server, which address a job shows as its venue is taken
 * off, replaced and put back.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";

test("a job that is taken off its venue keeps the address until it has another venue, and one of its own for good", async () => {
  const { read, save } = askAs("owner", createSampleServer());
  const jobId = "job-1055";
  const site = async () => (await read("entities:jobCards", { limit: 500 })).find(({ _id }) => _id === jobId)?.site;
  const [before, venue] = [await site(), await read("entities:jobVenue", { jobId })];
  expect(before).toBe(venue?.address);

  // From here the address has to be stored on the job itself, as site_address, since there is no
  // venue to read it from.
  await save("entities:setJobVenue", { jobId, venueId: null });
  expect(await site()).toBe(before);
  expect((await read("entities:get", { entityId: jobId }))?.attributes).toMatchObject({ site_address: before });
  await save("entities:setJobPlace", { jobId, venueId: "venue-wharfside" });
  const other = await site();
  expect(other).toBe((await read("entities:jobVenue", { jobId }))?.address);
  expect(other).not.toBe(before);

  const own = "9 Own Street";
  await save("entities:update", { entityId: jobId, attributes: { site_address: own } });
  // Off one venue and on to another, and neither move may touch the typed address.
  for (const venueId of [null, venue?._id]) await save("entities:setJobVenue", { jobId, venueId });
  expect(await site()).toBe(own);
});
