/*
 * Checks what scripts set off: by a job's stage, by artwork that lands on a line, and from a start
 * by hand. All tests work on one server as its owner, so what one of them switches or adds is
 * still there for the next. They act through the same calls as the app, and reach into the store
 * only to find ids, put bytes in place and decide an approval.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";
import { approvalAddresses } from "../agent/approvals";
import { approvals } from "../agent/tables";
import { staff } from "../orgs/staff";
import { scripts } from "./tables";

const server = createSampleServer();
const { store } = server;
const { read, save } = askAs("owner", server);

/**
 * An id that wasn't found becomes an empty one, and a script that isn't there counts as one
 * without runs.
 */
const runs = async (scriptId = "") => (await read("scripts:get", { scriptId }))?.runs ?? [];

test("a script runs when a job moves to its stage, also when it is a payment that moves it", async () => {
  const scriptId = store.list(scripts, { runsWhen: "stage" })[0]?._id;
  const pay = async (projectId: string) => {
    // Each invoice is paid by exactly what is still owed on it, which is what moves the job to
    // paid.
    const owing = (await read("invoices:forProject", { projectId })).filter(({ outstanding }) => outstanding);
    for (const { _id: invoiceId, outstanding: amount } of owing)
      await save("invoices:recordPayment", { invoiceId, amount, at: Date.now(), method: "bank" });
    expect(await read("entities:get", { entityId: projectId })).toMatchObject({ stage: "paid" });
  };
  await pay("job-1024");
  // The script is still switched off here, so the first payment must leave no run. Only the second
  // job, paid after the switch, may show up below.
  expect(await runs(scriptId)).toEqual([]);
  await save("scripts:switch", { scriptId, enabled: true });
  await pay("job-1025");
  expect(await runs(scriptId)).toMatchObject([{ projectId: "job-1025", trigger: "stage" }]);
  // The e-mail waits for whoever has moved the job, and stands among the job's once it has gone.
  const approvalId = store.list(approvals, { staffId: "owner", about: "job-1025" })[0]?._id;
  const isWaiting = async () =>
    (await read("agent:listApprovals", { status: "pending" })).some(({ _id }) => _id === approvalId);
  // Archiving the job hides its waiting approval without deciding it, so it must be back once the
  // job is.
  await save("entities:archive", { entityId: "job-1025" });
  expect(await isWaiting()).toBe(false);
  await save("entities:unarchive", { entityId: "job-1025" });
  expect(await isWaiting()).toBe(true);
  const yes = new Request("http://localhost", { method: "POST", body: JSON.stringify({ approvalId, approve: true }) });
  const [owner] = store.list(staff, { _id: "owner" });
  // Deciding goes through an address of its own and not through a call, so the request is handed
  // straight to its handler.
  if (owner) await approvalAddresses["POST /api/approvals/decide"](store.visit(owner), yes);
  const { entity, threads } = (await read("entities:getDetail", { entityId: "job-1025" })) ?? {};
  // The drafted e-mail takes the job's name as its subject, which is how its thread is known here.
  expect(threads?.[0]?.subject).toBe(entity?.name);
});

test("artwork that lands on a line sets its scripts off, and the first that fits makes the print file", async () => {
  // Only the board has a material, so the lines can be met by different scripts.
  const made = [{ name: "Badge" }, { name: "Board", material: "Corflute 5 mm" }, { name: "Plaque" }];
  const { entityId } = await save("jobs:startFromProposal", { proposal: { lines: made }, name: "Fete" });
  const lines = async () => (await read("entities:getDetail", { entityId }))?.items ?? [];
  const phases = async () => (await lines()).map(({ phase }) => phase);
  const [badge = "", board = "", plaque = ""] = (await lines()).map(({ _id }) => _id);
  const addArtwork = async (itemId: string) => {
    const file = { name: "Logo.pdf", mimeType: "application/pdf" };
    const about = { ...file, role: "source_artwork", itemId, size: 1 };
    const { fileId, key } = await save("artworkFiles:uploadIntent", about);
    // The bytes have to be in place between the intent, which gives the key, and the commit that
    // uses it.
    store.uploads.putWhole(key, new Uint8Array([1]));
    await save("artworkFiles:commit", { fileId, key, ...file });
    return fileId;
  };
  const [matching] = store.list(scripts, { runsWhen: "artwork" });
  // Counted beforehand because the store is shared; the two uploads must add one run each.
  const ranBefore = (await runs(matching?._id)).length;

  const fileId = await addArtwork(badge);
  await addArtwork(board);
  expect((await runs(matching?._id)).length).toBe(ranBefore + 2);
  // The one for all lines warns of the corners, so somebody looks at them first.
  expect(await phases()).toEqual(["to_check", "with_customer", "artwork"]);
  await save("artworkFiles:remove", { fileId });
  // The print file made from the artwork must go together with it.
  expect((await read("artworkFiles:forItem", { itemId: badge })).printFiles).toEqual([]);

  for (const { _id: scriptId } of store.list(scripts, { runsWhen: "print_file" }))
    await save("scripts:switch", { scriptId, enabled: false });
  await addArtwork(plaque);
  // With no print file script switched on, the artwork still moves the line on, but only as far as
  // waiting for its print file.
  expect((await phases())[2]).toBe("print_file");
});

test("what a script says that it has put in the job's files is there", async () => {
  const [mockUp] = store.list(scripts, { runsWhen: "line" });
  const start = { scriptId: mockUp?._id, itemId: "line-1049-1" };
  const files = async () => (await read("entities:getDetail", { entityId: "job-1049" }))?.files.map(({ name }) => name);
  const before = (await files()) ?? [];
  // A trial keeps its run but returns before any file is kept, so the list must be the same.
  await save("scripts:start", { ...start, trial: true });
  expect(await files()).toEqual(before);
  await save("scripts:start", start);
  // The file's name is put together from the line's name and the step's label, so only a part of
  // it is compared.
  expect(await files()).toEqual([...before, expect.stringContaining("mock-up")]);
});
