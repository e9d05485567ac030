import type { ScanProgress } from "@/platform/room-scanner-types";
import { bannerOf, clockWords, figuresOf, placeWords, savingWords } from "./scan-words";

const PROGRESS: ScanProgress = {
  seconds: 65.9,
  paused: false,
  tracking: "normal",
  area: 9.46,
  surface: 40.6,
  roomPlan: false,
  walls: 4,
  doors: 2,
  windows: 1,
  photos: 1,
  bytes: 2_097_152,
};

test.each([
  [{}, "the room"],
  [{ venueId: "1" }, "this venue"],
  [{ venueId: "1", venueName: "Wharfside" }, "Wharfside"],
  [{ venueId: "1", venueName: "Wharfside", zoneId: "2", zoneName: "Hall A" }, "Hall A, Wharfside"],
])("%j is called “%s”", (place, words) => expect(placeWords(place)).toBe(words));

test.each<[string, Partial<ScanProgress> | undefined, string[]]>([
  ["nothing is known", undefined, ["Floor –", "Surface –", "Photos 0", "Size –"]],
  ["walls aren't looked for", {}, ["Floor 9.5 m²", "Surface 41 m²", "Photos 1", "Size 2 MB"]],
  [
    "the floor is large",
    { area: 12.4, roomPlan: true },
    ["Floor 12 m²", "3 doors, windows 4", "Photos 1", "Size 2 MB"],
  ],
  [
    "no door is found yet",
    { roomPlan: true, doors: 0, windows: 0 },
    ["Floor 9.5 m²", "Walls 4", "Photos 1", "Size 2 MB"],
  ],
])("the figures while %s", (_case, changed, figures) =>
  expect(figuresOf(changed && { ...PROGRESS, ...changed }).map(({ label, value }) => `${label} ${value}`)).toEqual(
    figures,
  ),
);

test("the clock and what is being saved", () => {
  expect([clockWords(PROGRESS), clockWords({ ...PROGRESS, paused: true })]).toEqual(["1:05", "Paused"]);
  expect(savingWords(PROGRESS)).toBe("1 min 06 s of video, the 3D and 1 photo");
  expect(savingWords()).toBe("A few seconds");
});

test.each<[string, Partial<ScanProgress> | undefined, string | undefined, string | undefined, boolean | undefined]>([
  ["nothing has come", undefined, undefined, undefined, undefined],
  [
    "the scan has just begun",
    { seconds: 5.9 },
    undefined,
    "Walk slowly round the room, pointing at the walls, floor and ceiling",
    false,
  ],
  ["all is well", {}, undefined, undefined, undefined],
  [
    "the scanner has lost its way",
    { seconds: 2, hint: "Go back a step", tracking: "limited" },
    undefined,
    "Go back a step",
    true,
  ],
  ["there is a problem", { hint: "Go back a step" }, "The phone is too hot", "The phone is too hot", true],
])("the banner while %s", (_case, changed, problem, words, isTrouble) => {
  const banner = bannerOf(changed && { ...PROGRESS, ...changed }, problem);
  expect([banner?.words, banner?.isTrouble]).toEqual([words, isTrouble]);
});
