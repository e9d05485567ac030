/*
 * Asks for the drive to one address written in four ways, the last as a point on the map, and
 * expects one answer. Only `checkedAt` may differ.
 */
import { askAs } from "../ask-as";
import { createSampleServer } from "../server";

test("an address is as far away however it is written", async () => {
  const to = [
    "18 Bay Street\nDouble Bay NSW 2028",
    "Suite 2, 18 Bay Street, Double Bay",
    "18 Bay Street Double Bay NSW",
    "-33.8769,151.2421",
  ];
  const { times } = await askAs("installer", createSampleServer()).read("geo:travelTimes", { to });
  const drives = to.map((place) => times[place]);
  expect(drives[0]?.minutes).toBeGreaterThan(0);
  expect(drives).toEqual(to.map(() => ({ ...drives[0], checkedAt: expect.any(Number) })));
});
