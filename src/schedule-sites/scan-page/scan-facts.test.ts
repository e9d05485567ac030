/*
 * Pins down the wording of the scan page at its edges: photos without a name or a time, parts with
 * no words of their own, and the progress of a scan that waits, fails, is being sent or has no
 * files.
 */
import type { KeptScan } from "../kept-scans/kept-scans";
import { keptWords, partWords, photoWords, sendingWords } from "./scan-facts";

// The cases go down the order of preference: camera, note, time, nothing. A time of 0 still counts
// as a time, and 59.7 s rounds up to a full minute instead of reading "60 s".
test.each([
  [{ id: "1", camera: "Main doors", note: "Doors", t: 3 }, "Camera: Main doors"],
  [{ id: "1", note: "Doors", t: 3 }, "Doors"],
  [{ id: "1", t: 0 }, "At 0 s"],
  [{ id: "1", t: 59.7 }, "At 1 min 00 s"],
  [{ id: "1" }, ""],
])("under the photo %j stands “%s”", (photo, words) => expect(photoWords(photo)).toBe(words));

test("parts that the app doesn't know yet are named as they are", () => {
  expect(partWords(["mesh", "video", "sound"])).toBe("the 3D, the video, sound");
  expect(keptWords({ id: "1", has: ["room", "video"], photos: 1, bytes: 0 })).toBe(
    "video, walls and furniture, 1 photos, 1 KB",
  );
  expect(keptWords({ id: "1" })).toBe("");
});

const MB = 1_048_576;
/**
 * One of its 4 MB is done, so 3 MB are left and the progress is (4 − 3) / 4 = 25%.
 */
const SCAN: KeptScan = {
  localId: "local_1",
  createdAt: 0,
  finished: true,
  parts: { video: { file: "video.mp4", bytes: 3 * MB }, path: { file: "path.json", bytes: MB, done: true } },
  photos: [],
};

// The expected lists follow the order in which sendingWords writes its fields: percent, headline,
// note. Reordering them there breaks these cases though the words are the same.
test.each([
  ["waits", SCAN, undefined, [25, "3 MB still to send", "It goes up by itself when there's signal."]],
  ["failed", { ...SCAN, problem: "No signal" }, undefined, [25, "3 MB still to send", "No signal"]],
  [
    "is sent",
    SCAN,
    { sending: true, sent: 2 * MB, total: 4 * MB },
    [50, "2 MB of 4 MB", expect.stringMatching(/^Keep/)],
  ],
  ["has no files", { ...SCAN, parts: {} }, undefined, [0, "All sent", expect.any(String)]],
])("a scan on the phone that %s", (_case, scan, sending, said) =>
  expect(Object.values(sendingWords(scan, sending))).toEqual(said),
);
