/*
 * Checks the store of kept scans against phone files in memory, from a new scan through its views
 * and finished files to its deletion. Results are read back with readKept or keptScans, because
 * saveKept returns the scan it was given even when the write fails.
 */
import { battery, phoneFiles } from "@/testing/phone/file-system";
import {
  bytesLeft,
  folderOf,
  forgetKept,
  keepFinished,
  keepPhoto,
  keptScans,
  newLocalScan,
  onScansChange,
  readKept,
  saveKept,
} from "./kept-scans";

afterEach(() => {
  // One test sets this to 0, and without the reset the saves of later tests would fail too.
  battery.stepsLeft = Number.POSITIVE_INFINITY;
  phoneFiles.clear();
});

test("a scan is kept with its views and what the scanner wrote, until it is forgotten", () => {
  const changed = jest.fn();
  const stop = onScansChange(changed);
  const made = newLocalScan({ venueId: "venue-1", venueName: "Wharfside" });
  const [video, photo] = [`${folderOf(made.localId)}/video.mp4`, { id: "a", bytes: 10 }];
  phoneFiles.set(video, "film");

  // View "a" is saved twice: the second save drops the first entry and appends the new one, so "b"
  // now comes first.
  keepPhoto(keepPhoto(keepPhoto(made, photo), { id: "b", bytes: 5, done: true }), { ...photo, note: "Doors" });
  const withPhotos = readKept(made.localId) ?? made;
  expect(withPhotos.photos.map(({ id, note }) => [id, note])).toEqual([
    ["b", undefined],
    ["a", "Doors"],
  ]);
  // The empty mesh path is filtered out, which leaves the video as the only part.
  keepFinished(withPhotos, { files: { video, mesh: "" }, seconds: 42, area: 12, roomPlan: { walls: 4 } });

  const [kept] = keptScans();
  expect(kept).toMatchObject({ localId: made.localId, venueId: "venue-1", finished: true, seconds: 42, area: 12 });
  expect(kept?.parts).toEqual({ video: { file: video, bytes: 4 } });
  // Left are 4 bytes of "film" and 10 of view "a"; the 5 of "b" are done and count only in the
  // total.
  expect(kept && bytesLeft(kept)).toEqual({ left: 14, total: 19 });
  // One call each for the new scan, the three views and the finished files.
  expect(changed).toHaveBeenCalledTimes(5);

  stop();
  forgetKept(made.localId);
  expect([...phoneFiles.keys()]).toEqual([]);
  expect(changed).toHaveBeenCalledTimes(5);
});

test("the newest scan comes first, and what is no scan is passed over", () => {
  const [old, recent] = [newLocalScan({}), newLocalScan({})];
  // Still ahead of "local_older", whose empty record gets createdAt 0.
  saveKept({ ...old, createdAt: 1 });
  phoneFiles.set("file:///documents/scans/local_cut-off/scan.json", '{"localId":');
  phoneFiles.set("file:///documents/scans/local_older/scan.json", "{}");
  phoneFiles.set("file:///documents/scans/note.txt", "");
  expect(keptScans().map(({ localId }) => localId)).toEqual([recent.localId, old.localId, "local_older"]);
  expect(keptScans().map(bytesLeft)).toEqual(Array(3).fill({ left: 0, total: 0 }));
});

test("a full phone keeps what it had, and the screens look again all the same", () => {
  const scan = newLocalScan({});
  const changed = jest.fn();
  const stop = onScansChange(changed);
  // Set after newLocalScan, so that a first record exists to be kept.
  battery.stepsLeft = 0;
  saveKept({ ...scan, name: "Café" });
  expect([readKept(scan.localId), changed.mock.calls.length]).toEqual([scan, 1]);
  stop();
});

test.each(["local_/../../session", "local_1/..", "..", "", "3f2a"])("“%s” names no scan to read or delete", (id) => {
  // A file lies at the very path the id would give, so only the check of the id keeps it from
  // being read or deleted.
  phoneFiles.set(`file:///documents/scans/${id}/scan.json`, "{}");
  forgetKept(id);
  expect([readKept(id), phoneFiles.size]).toEqual([null, 1]);
});
