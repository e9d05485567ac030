/*
 * Checks how files reach a job, who may add or remove them, and how proofs move a line, its steps
 * and its pages along. The tests ask as a member of staff and read the outcome back through the
 * server's calls. Several share one server, so what one changes there, such as a role's access or
 * a proof, is still so for the next; others make a server of their own and start from the sample
 * records.
 */
import type { ArgsOf } from "../../../src/server-calls/all-calls";
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";
import type { StaffKey } from "../orgs/staff";
import { roles } from "../orgs/tables";

const server = createSampleServer();
const { store } = server;

/**
 * Uploads with two calls: announce, then commit. The single byte is put straight into the store in
 * between, and its length matches the announced size of 1. The announcement goes through
 * refuseUnlessMayAdd, so a role that may not add the file is refused there, before its byte is
 * stored.
 */
async function add(
  as: StaffKey,
  {
    name = "file.pdf",
    ...file
  }: Pick<ArgsOf<"artworkFiles:uploadIntent">, "role" | "itemId" | "entityId"> & { name?: string },
) {
  const about = { name, mimeType: "application/pdf" };
  const { save } = askAs(as, server);
  const { fileId, key } = await save("artworkFiles:uploadIntent", { ...about, ...file, size: 1 });
  store.uploads.putWhole(key, new Uint8Array([1]));
  await save("artworkFiles:commit", { fileId, key, ...about });
  return fileId;
}

test("a file put on a part of a line is one of the job's files", async () => {
  // Only itemId is given. The server finds job-1042 from the part, which is why the read by job
  // can find the file.
  const _id = await add("office", { role: "source_artwork", itemId: "line-1042-2-1" });
  const { files } = await askAs("office", server).read("artworkFiles:forEntity", { entityId: "job-1042" });
  expect(files).toContainEqual(expect.objectContaining({ _id, itemId: "line-1042-2-1" }));
});

test("a role may add print files alone", async () => {
  const entityId = "job-1042";
  const refusal = { status: 403 };
  await expect(add("installer", { role: "print_file", entityId })).rejects.toMatchObject(refusal);
  // The other access is spread back in, so that only addPrintFiles changes. It stays on the shared
  // server after this test.
  store.quietly(({ get, patch }) =>
    patch(roles, "install", { access: { ...get(roles, "install").access, addPrintFiles: true } }),
  );
  await add("installer", { role: "print_file", entityId });
  // Artwork goes by addFiles, which is still off, so the new access doesn't reach it.
  await expect(add("installer", { role: "source_artwork", entityId })).rejects.toMatchObject(refusal);
});

test("people take off their own photos, and nobody else's", async () => {
  // Site photos may come from any role, so both uploads succeed and only the removal depends on
  // who added the photo.
  const [own, other] = [
    await add("installer", { role: "site_photo", entityId: "job-1042" }),
    await add("office", { role: "site_photo", entityId: "job-1042" }),
  ];
  const { save } = askAs("installer", server);
  await save("artworkFiles:remove", { fileId: own });
  await expect(save("artworkFiles:remove", { fileId: other })).rejects.toMatchObject({ status: 403 });
});

test("a line and the floor follow what the customer says of its proofs", async () => {
  const itemId = "line-1042-1";
  const { read, save } = askAs("owner", createSampleServer());
  // Gives the line's phase beside the approvals of its proofs in the print queue. The second is
  // undefined while the line isn't in the queue at all, which is how the test sees that the floor
  // doesn't get it.
  const stands = async () => {
    const { entries } = await read("routes:queue");
    const [piece] = entries.filter(({ item }) => item._id === itemId);
    return [
      (await read("entities:get", { entityId: itemId }))?.phase,
      piece?.printFiles.map(({ approved }) => approved),
    ];
  };
  const [proof] = (await read("artworkFiles:forItem", { itemId })).printFiles ?? [];
  const fileId = proof?._id;
  expect(await stands()).toEqual(["with_customer", undefined]);
  await save("artworkFiles:requestChanges", { fileId, note: "Too dark" });
  expect(await stands()).toEqual(["changes", undefined]);
  await save("artworkFiles:approve", { fileId });
  expect(await stands()).toEqual(["approved", [true]]);
  await save("artworkFiles:requestChanges", { fileId, note: null });
  expect(await stands()).toEqual(["changes", undefined]);
});

test("a line without steps is as far as its artwork and proofs, and isn't asked for them once it has steps", async () => {
  const { read, save } = askAs("owner", server);
  const proposal = { lines: [{ name: "Name badge", width_mm: 75, height_mm: 25 }] };
  const { entityId } = await save("jobs:startFromProposal", { proposal, name: "Badges" });
  const line = async () => (await read("entities:getDetail", { entityId }))?.items[0];
  const itemId = (await line())?._id ?? "";
  const phases = [(await line())?.phase];
  await add("owner", { role: "source_artwork", itemId });
  phases.push((await line())?.phase);
  const fileId = await add("owner", { role: "print_file", itemId });
  phases.push((await line())?.phase);
  await save("artworkFiles:approve", { fileId });
  phases.push((await line())?.phase);
  expect(phases).toEqual(["artwork", "to_check", "with_customer", "approved"]);

  await save("processes:addToItem", { itemId, processId: "process-latex" });
  const { [itemId]: steps = [] } = await read("processes:forItems", { itemIds: [itemId] });
  // Finished steps are dropped, so only the printing is left open; no step for artwork or a proof
  // is open beside it.
  expect(steps.flatMap(({ name, doneAt }) => (doneAt ? [] : name))).toEqual(["Printer - Latex"]);
  expect((await line())?.phase).toBe("approved");
});

test("a proof is approved once each page is, and a page that is sent back leaves the others approved", async () => {
  const { read, save } = askAs("owner", createSampleServer());
  const fileId = "proof-aframe";
  const answers = async () => (await read("artworkFiles:linePages", { lineId: "line-1042-5" })).files[0];
  await save("artworkFiles:approve", { fileId, pages: [1] });
  // Page 2 still asks for changes, so approving page 1 alone leaves the file as a whole
  // unapproved.
  expect(await answers()).toMatchObject({ approved: false, answers: { 1: { approved: true }, 2: { changes: true } } });
  await save("artworkFiles:approve", { fileId, pages: [2] });
  expect(await answers()).toMatchObject({ approved: true });
  await save("artworkFiles:requestChanges", { fileId, pages: [2], note: "Upside down" });
  expect(await answers()).toMatchObject({
    approved: false,
    answers: { 1: { approved: true }, 2: { changes: true, note: "Upside down" } },
  });
});

test("a corrected proof takes the place of the one that its name is most like", async () => {
  const itemId = "line-1042-8";
  const { read, save } = askAs("owner", server);
  const addProof = (name: string) => add("owner", { role: "print_file", itemId, name });
  const sentBack = [await addProof("Left pane.pdf"), await addProof("Right pane.pdf")];
  // Both are sent back, so either could be replaced and the name has to decide. "Right pane,
  // corrected.pdf" takes the place of "Right pane.pdf" as version 2, while the left one keeps its
  // note.
  for (const fileId of sentBack) await save("artworkFiles:requestChanges", { fileId, note: "Too dark" });
  await addProof("Right pane, corrected.pdf");
  const { printFiles } = await read("artworkFiles:forItem", { itemId });
  expect(printFiles).toMatchObject([
    { name: "Left pane.pdf", approvalNote: "Too dark" },
    { name: "Right pane, corrected.pdf", version: 2 },
  ]);
});

test("without its proof a line isn't printed, and what is made already stays so", async () => {
  const { read, save } = askAs("owner", createSampleServer());
  const phase = async (entityId: string) => (await read("entities:get", { entityId }))?.phase;
  const window = "line-1042-3";
  expect(await phase(window)).toBe("approved");
  await save("artworkFiles:remove", { fileId: "proof-window" });
  expect(await phase(window)).toBe("print_file");

  const fascia = "line-1042-1";
  const { [fascia]: steps = [] } = await read("processes:forItems", { itemIds: [fascia] });
  // Every step is finished first; the phase then stays installed though the proof goes.
  await save("routes:finishSteps", { stepIds: steps.map(({ _id }) => _id) });
  await save("artworkFiles:remove", { fileId: "proof-fascia" });
  expect(await phase(fascia)).toBe("installed");
});

test("a new version of a proof that was printed already is printed, too", async () => {
  const itemId = "line-1042-3";
  const { read, save } = askAs("owner", server);
  const open = async () =>
    ((await read("processes:forItems", { itemIds: [itemId] }))[itemId] ?? []).flatMap(
      ({ name, doneAt, qtyDone = 0 }) => (doneAt ? [] : `${name}: ${qtyDone}`),
    );
  await save("routes:finishSteps", { stepIds: ["step-1042-3-3"] });
  await save("routes:progress", { stepId: "step-1042-3-4", qty: 3 });
  expect(await open()).toEqual(["Cut to size: 3", "Installation: 0"]);

  const answer = { fileId: "proof-window", note: "The hours have changed" };
  await save("artworkFiles:requestChanges", answer);
  await save("artworkFiles:approve", { fileId: "proof-window" });
  // The same file approved again calls for no new print: printing stays finished and the 3 cut
  // pieces still count.
  expect(await open()).toEqual(["Cut to size: 3", "Installation: 0"]);

  await save("artworkFiles:requestChanges", answer);
  // The argument is awaited first, so the new file is added before it is approved. Being another
  // file, it opens printing again and takes the cut pieces from 3 back to 0.
  await save("artworkFiles:approve", { fileId: await add("owner", { role: "print_file", itemId }) });
  expect(await open()).toEqual(["Printer - Latex: 0", "Cut to size: 0", "Installation: 0"]);
});

test("what waits for an answer to its proof has one, and what is printed was approved", async () => {
  const { read } = askAs("owner", createSampleServer());
  const proofs = (lineId: string) => read("artworkFiles:forItem", { itemId: lineId });
  const [out, printed, sentBack] = await Promise.all(["line-1082-1", "line-1082-2", "line-1082-5"].map(proofs));
  // expect.anything() matches neither null nor undefined, so a proof passes here when approvedAt
  // is missing or empty.
  expect(out?.printFiles).toEqual([expect.not.objectContaining({ approvedAt: expect.anything() })]);
  expect(printed?.printFiles).toMatchObject([{ approvedAt: expect.any(Number) }]);
  expect(sentBack?.printFiles).toMatchObject([{ approvalNote: "Could the logo be a little larger, please?" }]);
});

test("the Gallery is without the pictures of a deleted job until that is back", async () => {
  const entityId = "job-1049";
  await add("office", { role: "site_photo", entityId, name: "Oval.jpg" });
  const { read, save } = askAs("owner", server);
  const count = async () => (await read("artworkFiles:searchImages", { query: "Oval.jpg", limit: 1 })).total;
  expect(await count()).toBe(1);
  // The removal hands back a binId, and the job is restored by that, not by its own id.
  const { binId } = await save("jobs:remove", { entityId });
  expect(await count()).toBe(0);
  await save("jobs:restoreDeleted", { binId });
  expect(await count()).toBe(1);
});
