/*
 * Checks, on a new sample server for each test, which people the contacts table lists and whose
 * details a venue's contact shows.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";

test("archived contacts stand on a list of their own", async () => {
  const { read } = askAs("office", createSampleServer());
  const people = async (includeArchived?: true) =>
    (await read("entities:table", { kind: "person", includeArchived, limit: 200 })).rows.map(({ name }) => name);
  expect(await people()).not.toContain("Walter Finch");
  // Archived people replace the others in the list rather than joining them, hence the exact
  // match.
  expect(await people(true)).toEqual(["Walter Finch"]);
});

test("a venue's contact has the name and number that they have among the contacts", async () => {
  const { read, save } = askAs("office", createSampleServer());
  await save("entities:update", { entityId: "person-lin", name: "Lin Zhao-Park", phone: "(02) 5550 1499" });
  const venue = await read("entities:venue", { venueId: "venue-ellery" });
  // Name and number come from the update to the person; the role wasn't part of it and must still
  // be there.
  expect(venue?.contacts).toEqual([
    expect.objectContaining({ name: "Lin Zhao-Park", phone: "(02) 5550 1499", role: "Loading dock" }),
  ]);
});
