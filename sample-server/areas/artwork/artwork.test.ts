/*
 * Tests the artwork calls as the office, from the call to what is offered afterwards. The expected
 * names, ids and counts come from the sample files, so a change there can break them.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";

const projectId = "job-1049";

/**
 * Makes a server for each test and shortens suggestions to name, label and sureness.
 */
const fete = () => {
  const { read, save } = askAs("office", createSampleServer());
  const waiting = async () => {
    const { suggestions = [] } = await read("artwork:suggestions", { projectId });
    return suggestions.map(({ name, itemLabel, sure }) => [name, itemLabel, sure]);
  };
  return { read, save, waiting };
};

test("what clearly matches goes on its line with what the links hold, and comes back when it is taken off", async () => {
  const { save, waiting } = fete();
  const { placed = [], left } = await save("artwork:useMatching", { projectId });
  expect(placed.map(({ name, itemName }) => [name.slice(0, 12), itemName])).toEqual([
    ["Banner for t", "Banner"],
    ["02 cake stal", "A-frame"],
    ["A-frame for ", "A-frame"],
  ]);
  expect(await waiting()).toHaveLength(left ?? 0);

  // The first one placed is the banner. Once its file is gone, `placedAs` leads nowhere and the
  // entry waits again.
  const [{ fileId = "" } = {}] = placed;
  await save("artworkFiles:remove", { fileId });
  expect(await waiting()).toContainEqual(["Banner for the front gate.pdf", "01 · Banner", true]);
});

test("a zip offers each of its files, and a newer version goes on beside the one before", async () => {
  const { read, save, waiting } = fete();
  // The fifth attachment of the job, `Stalls.zip`, which holds two files.
  const picks = [{ key: "incoming-mailed-1049-5" }];
  expect(await save("artwork:useSuggestions", { projectId, picks })).toMatchObject({ broughtIn: 2, failed: [] });
  expect(await waiting()).toContainEqual(["Sausage sizzle banner.pdf", "01 · Banner", true]);

  const logo = { projectId: "job-1042", picks: [{ key: "incoming-mailed-1042-1" }] };
  const { used } = await save("artwork:useSuggestions", logo);
  expect(used).toEqual([expect.objectContaining({ name: "brightwater-logo.ai", newVersion: true })]);
  const { sourceArtwork = [] } = await read("artworkFiles:forItem", { itemId: "line-1042-1" });
  // The logo from the start has no version and counts as 1, so the new one is 2.
  expect(sourceArtwork.map(({ version }) => version)).toEqual([undefined, 2]);
});
