import { type LocationPoint, metresBetween, type SharingSchedule } from "@/records/location";
import { phoneKeeps } from "./keep-rules";

const at = (time: string) => new Date(`2026-03-05T${time}`).getTime();

const SITE = { lat: -33.86, lng: 151.21 };
/** So many metres north of the site. */
const point = (time: string, metres: number): LocationPoint => ({
  at: at(time),
  lat: SITE.lat + (metres / (12_742_000 * Math.PI)) * 360,
  lng: SITE.lng,
});

const schedule = (members?: Partial<SharingSchedule>): SharingSchedule => ({
  from: at("00:00"),
  to: at("22:00"),
  windows: [{ from: at("07:00"), to: at("09:00") }],
  always: false,
  sites: [SITE],
  ...members,
});

test.each([
  ["at the start of a window", point("07:00", 2000), undefined, "keep"],
  ["at the end of a window", point("09:00", 2000), undefined, "drop"],
  ["at the end of the schedule's span", point("22:00", 2000), undefined, "can't tell"],
  ["the first off the site", point("17:10", 2000), point("17:00", 250), "keep"],
  ["the second off the site", point("17:20", 2000), point("17:10", 2000), "drop"],
  ["coming onto the site", point("17:20", 0), point("17:10", 2000), "drop"],
  ["on the site within six hours", point("14:59", 0), point("09:00", 0), "keep"],
  ["on the site after more than six hours", point("15:30", 0), point("09:00", 0), "drop"],
  ["older than the last one", point("16:59", 0), point("17:00", 0), "drop"],
  ["after one 299.9 m from the site", point("17:10", 2000), point("17:00", 299.9), "keep"],
  ["after one 300.1 m from the site", point("17:10", 2000), point("17:00", 300.1), "drop"],
])("a point %s", (_case, asked, lastKept, answer) => {
  expect(phoneKeeps(asked, schedule(), lastKept)).toBe(answer);
});

test("a user who shares all the time is followed everywhere, and without a schedule the server decides", () => {
  expect(phoneKeeps(point("03:00", 9000), schedule({ always: true, windows: [], sites: undefined }))).toBe("keep");
  expect(phoneKeeps(point("03:00", 9000))).toBe("can't tell");
  expect(phoneKeeps(point("03:00", 9000), schedule({ windows: undefined }))).toBe("can't tell");
});

test("one degree of latitude is about 111.2 km", () => {
  expect(metresBetween({ lat: -33, lng: 151 }, { lat: -34, lng: 151 }) / 1000).toBeCloseTo(111.2, 1);
  expect(metresBetween(SITE, SITE)).toBe(0);
});
