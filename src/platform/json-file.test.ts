/*
 * Cuts `writeJson` off after 0, 1, 2 and more steps until one write gets through, and checks that
 * no cut leaves half a file. The tests share `battery` and `phoneFiles`, which are reset after
 * each.
 */
import { battery, phoneFiles } from "@/testing/phone/file-system";
import { deleteJson, readJson, writeJson } from "./json-file";

const OLD = { queue: ["old"] };
const NEW = { queue: ["new", "newer"] };

afterEach(() => {
  battery.stepsLeft = Number.POSITIVE_INFINITY;
  phoneFiles.clear();
});

test.each([
  ["replaces another", OLD],
  ["is the first", undefined],
])("a write that %s leaves the old content or the new, wherever it is cut off", (_case, old) => {
  let isWritten = false;
  for (let steps = 0; !isWritten; steps += 1) {
    phoneFiles.clear();
    if (old) writeJson("kept.json", old);
    battery.stepsLeft = steps;
    try {
      writeJson("kept.json", NEW);
      isWritten = true;
    } catch {
      // In the case without an earlier file `old` is undefined, which is also what `readJson`
      // gives when nothing has been written yet.
      expect([old, NEW]).toContainEqual(readJson("kept.json"));
    }
    battery.stepsLeft = Number.POSITIVE_INFINITY;
    // What a cut-off write leaves behind must not hinder the next one.
    writeJson("kept.json", OLD);
    expect(readJson("kept.json")).toEqual(OLD);
  }
});

test("a deleted file, and one that isn't JSON, read as nothing", () => {
  writeJson("kept.json", OLD);
  deleteJson("kept.json");
  // The second call finds no file and must not throw.
  deleteJson("kept.json");
  expect(readJson("kept.json")).toBeUndefined();
  phoneFiles.set("file:///documents/kept.json", '{"queue": [');
  expect(readJson("kept.json")).toBeUndefined();
});
