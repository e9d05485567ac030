/*
 * Runs the floor's calls against the sample data and checks what the queue, the stock and the
 * lines say afterwards. Each test creates a server of its own and speaks to it through askAs in a
 * role, with read for questions and save for changes. Within a test the order of the calls
 * matters, since later expectations build on what earlier saves have left behind.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";

/**
 * This step is in run-banners and ready from the start, so the tests on runs and on banner stock
 * use it.
 */
const flags = "step-1044-1-3";
/**
 * This one starts with 4 of its 8 pieces made, and the worked numbers on corflute below rest on
 * that 8.
 */
const frames = "step-1049-2-3";

/**
 * The helpers share one server, so a save by the printer shows in the stock that the owner reads.
 * entry gives undefined for a step that isn't on the queue, which is how the tests see that it is
 * finished.
 */
function floor() {
  const server = createSampleServer();
  const { read, save } = askAs("printer", server);
  const entry = async (stepId: string) => (await read("routes:queue", {})).entries.find((one) => one.stepId === stepId);
  // Reads the stock of the first item of a material only, and gives 0 if there is none; the key
  // "banner" asks for material-banner.
  const onHand = async (key: string) =>
    (await askAs("owner", server).read("materialTypes:get", { typeId: `material-${key}` }))?.items[0]?.stockOnHand ?? 0;
  return { read, save, entry, onHand };
}

test("some forty pieces wait on the floor, and most of them for a step before", async () => {
  const { entries, runs } = await floor().read("routes:queue", {});
  const ready = entries.filter((entry) => entry.ready);
  // The bounds are loose: 31 to 49 entries pass, with 13 or more of them ready, on at least three
  // machines.
  expect(entries.length).toBeGreaterThan(30);
  expect(entries.length).toBeLessThan(50);
  expect(ready.length).toBeGreaterThan(12);
  expect(new Set(ready.flatMap(({ machine }) => machine?.name ?? [])).size).toBeGreaterThan(2);
  // Each of the two runs must have exactly two ready pieces.
  expect(runs.map(({ _id }) => ready.filter(({ runId }) => runId === _id).length)).toEqual([2, 2]);
});

test("counting the last piece finishes the step, and its undo brings the count back", async () => {
  const { save, entry } = floor();
  const { target = 0, qtyDone } = (await entry(frames)) ?? {};
  // The count reaches the target of 8, which finishes the step without a call to finishSteps.
  expect(await save("routes:progress", { stepId: frames, qty: target })).toHaveProperty("usage");
  expect(await entry(frames)).toBeUndefined();
  // The undo is the same call with the old count: 4 is below 8, so the step is open and on the
  // queue again.
  await save("routes:progress", { stepId: frames, qty: qtyDone ?? 0 });
  expect(await entry(frames)).toMatchObject({ qtyDone, ready: true });
});

test("whoever has a piece next reads what was noted at the step before", async () => {
  const { save, entry } = floor();
  await save("routes:note", { stepId: frames, note: "The corners curl" });
  await save("routes:finishSteps", { stepIds: [frames] });
  // This is the step after frames. It is ready because frames was its only open step before, and
  // the note written on frames has come along.
  const { ready, notes } = (await entry("step-1049-2-4")) ?? {};
  expect([ready, notes?.at(-1)?.note]).toEqual([true, "The corners curl"]);
});

test("a run finishes together and comes back as it was", async () => {
  const { read, save, entry } = floor();
  await save("routes:runDone", { runId: "run-banners", done: true });
  const after = await read("routes:queue", {});
  // A finished run is no longer listed, so only the other one is left.
  expect(after.runs.map(({ _id }) => _id)).toEqual(["run-windows"]);
  expect(await entry(flags)).toBeUndefined();
  await save("routes:runDone", { runId: "run-banners", done: false });
  // The step never lost its runId; undoing the run is enough to show it again.
  expect(await entry(flags)).toMatchObject({ runId: "run-banners" });
});

test("what is made again comes back to the queue, and its material is wasted", async () => {
  const { save, entry } = floor();
  await save("routes:finishSteps", { stepIds: [flags] });
  await save("routes:reprint", { stepId: flags, qty: 2, reason: "Banding" });
  const { target = 0, qtyDone } = (await entry(flags)) ?? {};
  // Finishing brought the count up to the target, and the reprint takes 2 off it, so 2 are left to
  // make.
  expect(qtyDone).toBe(target - 2);
});

test("nothing is made again for a job that isn't in progress any more, since it would be on no queue", async () => {
  const server = createSampleServer();
  const { save } = askAs("printer", server);
  await save("routes:finishSteps", { stepIds: [flags] });
  await askAs("owner", server).save("jobs:act", { entityId: "job-1044", action: "change_status", stage: "to_invoice" });
  // The refusal is matched by a part of its message, so a new wording of it must keep "move it
  // back".
  await expect(save("routes:reprint", { stepId: flags, qty: 2, reason: "Banding" })).rejects.toThrow("move it back");
});

test("an archived job is neither on the queue nor on the workshop's wall", async () => {
  const { read, save } = askAs("owner", createSampleServer());
  const jobId = "job-1049";
  // The queue gives data and the wall gives HTML, so the second check looks for the job's id in
  // the text.
  const isShown = async () => [
    (await read("routes:queue")).entries.some(({ job }) => job._id === jobId),
    (await read("progress:view", { id: "view-wall" }))?.html.includes(jobId),
  ];
  expect(await isShown()).toEqual([true, true]);
  await save("entities:archive", { entityId: jobId });
  expect(await isShown()).toEqual([false, false]);
});

test("stock goes down by what was made and what was spoilt, however often a step is ticked", async () => {
  const { save, onHand } = floor();
  const before = await onHand("corflute");
  // What is gone since the start of the test, net of what was put back.
  const used = async () => before - (await onHand("corflute"));
  const tick = (done: boolean) => save("processes:setStepDone", { stepId: frames, done });
  await tick(true);
  const all = await used();
  expect(all).toBeGreaterThan(0);
  await tick(false);
  // Unticking gives back the whole of what ticking took, so ticking again can't take it twice.
  expect(await used()).toBe(0);
  await save("routes:finishSteps", { stepIds: [frames] });
  expect(await used()).toBe(all);

  // 99 is cut down to the pieces that are there, so the whole step is made again. That moves no
  // stock by itself: what was used stays used, now as waste.
  await save("routes:reprint", { stepId: frames, qty: 99, reason: "Banding" });
  expect(await used()).toBe(all);
  await tick(true);
  expect(await used()).toBe(2 * all);
  await tick(false);
  // Only the second round comes back. The first was spoilt, so from 2 × all the untick leaves all.
  expect(await used()).toBe(all);
});

test("what the good pieces are made of doesn't come back when others are made again", async () => {
  const { save, onHand } = floor();
  const before = await onHand("corflute");
  await save("routes:finishSteps", { stepIds: [frames] });
  const after = await onHand("corflute");
  await save("routes:reprint", { stepId: frames, qty: 2, reason: "Banding" });
  // Sending pieces back returns no material, neither for the spoilt ones nor for the good.
  expect(await onHand("corflute")).toBe(after);
  await save("routes:finishSteps", { stepIds: [frames] });
  // The second finish takes material for the 2 pieces alone: 8 and then 2 more of 8 make 1 + 2/8 =
  // 1.25 times the first use.
  expect(before - (await onHand("corflute"))).toBe((before - after) * 1.25);
});

test("square metres come off the rolls that are counted", async () => {
  const { save, onHand } = floor();
  const rolls = await onHand("banner");
  const used = { material_type_id: "material-banner", supplier_item_id: "item-banner-1", qty: 20, unit: "sqm" };
  await save("usage:record", { stepId: flags, entries: [used] });
  // Usage comes in square metres and stock is kept in rolls: 20 sqm for 0.25 of a roll means 80
  // sqm on a roll. The step isn't finished here, so recording alone moves the stock.
  expect(await onHand("banner")).toBe(rolls - 0.25);
});

test("what was really used replaces the plan, in stock too", async () => {
  const { save, onHand } = floor();
  const before = await onHand("corflute");
  await save("routes:finishSteps", { stepIds: [frames] });
  const used = { material_type_id: "material-corflute", supplier_item_id: "item-corflute-1", unit: "sheet" };
  await save("usage:record", { stepId: frames, entries: [{ ...used, qty: 3, waste: 1 }] });
  // 3 used and 1 wasted make 4 off the stock from before finishing; the planned use no longer
  // counts.
  expect(await onHand("corflute")).toBe(before - 4);
  await save("usage:record", { stepId: frames, entries: [{ ...used, qty: 2 }], replace: true });
  // With replace the earlier entry of 4 gives way to the 2, where adding them up would have taken
  // 6.
  expect(await onHand("corflute")).toBe(before - 2);
});

test("after a reprint nobody has told what it used, until somebody does", async () => {
  const { read, save } = floor();
  // Usage is read from the recent prints, so the step has to be finished before there is something
  // to see.
  const used = async () => (await read("routes:recent")).find((print) => print.stepId === frames)?.used ?? [];
  const told = { material_type_id: "material-corflute", supplier_item_id: "item-corflute-1", qty: 4, unit: "sheet" };
  const tell = () => save("usage:record", { stepId: frames, entries: [told] });
  await save("routes:finishSteps", { stepIds: [frames] });
  await tell();
  await save("routes:reprint", { stepId: frames, qty: 2, reason: "Banding" });
  await save("routes:finishSteps", { stepIds: [frames] });
  // The floor had told of 4 sheets for 8 pieces, so the 2 spoilt ones are put at 4 × 2/8 = 1 sheet
  // of waste. Both that and the new use are estimates again.
  expect(await used()).toMatchObject([{ waste: 1, source: "estimate" }, { source: "estimate" }]);
  await tell();
  // Telling once more settles both entries: the waste stays at 1 and now counts as told by the
  // floor.
  expect(await used()).toMatchObject([
    { waste: 1, source: "floor" },
    { qty: 4, source: "floor" },
  ]);
});

test("other stock is what the line says it is made of, beside what was quoted, and no other line is made of it", async () => {
  const server = createSampleServer();
  const [office, printer] = [askAs("office", server), askAs("printer", server)];
  const aframes = "line-1049-2";
  // Gives the names of all materials on the steps of a line, so the check at the end also fails if
  // a second material turns up.
  const usedOn = async (lineId: string) => {
    const { [lineId]: steps = [] } = await office.read("processes:forItems", { itemIds: [lineId] });
    return steps.flatMap(({ materials }) => materials.map(({ name }) => name));
  };
  const materials = [{ material_type_id: "material-corflute", options: { thickness: "3" } }];
  await printer.save("usage:changeStock", { stepId: frames, reason: "Out of stock", materials });

  const line = await printer.read("entities:get", { entityId: aframes });
  // The line's text names the new stock and keeps the quoted one in brackets.
  expect(line?.attributes?.material).toBe("Corflute 3mm (quoted as Corflute 5mm)");
  const { entries } = await printer.read("routes:queue", {});
  expect(entries.find(({ stepId }) => stepId === frames)).toMatchObject({
    materials: [{ name: "Corflute 3mm" }],
    notes: expect.arrayContaining([
      expect.objectContaining({ note: "Corflute 3mm in place of Corflute 5mm. Why: Out of stock" }),
    ]),
  });

  // The copy is made after the change of stock, and must still come out with the quoted 5mm.
  const { lineIds } = await office.save("lines:duplicate", { lineIds: [aframes] });
  expect(await usedOn(lineIds[0] ?? "")).toEqual(["Corflute 5mm"]);
});

test("a reprint on the stock that was used is no change of stock, another roll of the same material is", async () => {
  const { read, save } = floor();
  const notes = async () => (await read("routes:recent")).find(({ stepId }) => stepId === flags)?.notes ?? [];
  // Two rolls of one material differ here by their width and their supplier item.
  const roll = (width: string, item: string) => ({
    material_type_id: "material-banner",
    options: { width },
    supplier_item_id: `item-banner-${item}`,
  });
  // The notes are read from the recent prints, so the step must be finished before the first look
  // at them.
  await save("routes:finishSteps", { stepIds: [flags] });
  await save("usage:record", { stepId: flags, entries: [{ ...roll("1600", "1"), qty: 20, unit: "sqm" }] });
  const before = await notes();
  const reason = "Reprint: same stock as last time";
  // The stock asked for is the roll that was just recorded as used, so no note is added.
  await save("usage:changeStock", { stepId: flags, reason, materials: [roll("1600", "1")] });
  expect(await notes()).toEqual(before);
  await save("usage:changeStock", { stepId: flags, reason: "Out of stock", materials: [roll("3200", "2")] });
  expect((await notes()).at(-1)?.note).toBe("BANNER PVC 3200 in place of BANNER PVC 1600. Why: Out of stock");
});

test("a run is done without the pieces that are held up, which are out of it then", async () => {
  const { save, entry } = floor();
  const banner = "step-1042-13-3";
  await save("routes:hold", { itemId: "line-1042-13", reason: "waiting_customer" });
  await save("routes:runDone", { runId: "run-banners", done: true });
  expect(await entry(flags)).toBeUndefined();
  // The held piece is untouched by the finished run: it isn't ready, and none of it is counted as
  // made.
  expect(await entry(banner)).toMatchObject({ ready: false, qtyDone: 0 });
  // Its runId is hidden because the run is finished, not cleared, which is why the undo below can
  // show it again while the hold still stands.
  expect((await entry(banner))?.runId).toBeUndefined();
  await save("routes:runDone", { runId: "run-banners", done: false });
  expect(await entry(banner)).toMatchObject({ runId: "run-banners" });
});

test("what is still to be made follows from what is wanted and what is made", async () => {
  const server = createSampleServer();
  const { read, save } = askAs("owner", server);
  const [signs, aframes, counter] = ["line-1048-1", "line-1049-2", "line-1042-12"] as const;
  // Leaves out the first two steps of the line and puts the others in words: "all" for a step that
  // is done, otherwise the count, such as "15 of 20".
  const made = async (itemId: string) =>
    ((await read("processes:forItems", { itemIds: [itemId] }))[itemId] ?? [])
      .slice(2)
      .map(({ doneAt, qtyDone = 0, pieces }) => (doneAt ? "all" : `${qtyDone} of ${pieces}`));
  const want = (entityId: string, quantity: number) => save("entities:update", { entityId, attributes: { quantity } });

  expect(await made(signs)).toEqual(["all", "all"]);
  await want(signs, 20);
  // 15 were made. Wanting 20 opens the steps again with their 15 kept, and wanting 12 closes them,
  // since 15 is enough.
  expect(await made(signs)).toEqual(["15 of 20", "15 of 20"]);
  await want(signs, 12);
  expect(await made(signs)).toEqual(["all", "all"]);

  expect(await made(aframes)).toEqual(["4 of 8", "0 of 8", "0 of 8"]);
  await want(aframes, 3);
  // The 4 that were made cover the 3 now wanted at the first of these steps, but the later ones
  // have made none and stay open.
  expect(await made(aframes)).toEqual(["all", "0 of 3", "0 of 3"]);

  await save("routes:finishSteps", { stepIds: ["step-1042-12-4", "step-1042-12-5"] });
  expect(await made(counter)).toEqual(["all", "all", "all"]);
  await save("routes:reprint", { stepId: "step-1042-12-3", qty: 1, reason: "Banding" });
  // Sending a piece back at the third step also takes it off the fourth and fifth, which were
  // finished just before.
  expect(await made(counter)).toEqual(["0 of 1", "0 of 1", "0 of 1"]);
});

test("a part that is made again goes through the steps of its line again", async () => {
  const { read, save } = askAs("owner", createSampleServer());
  const [lightbox, face] = ["line-1042-2", "line-1042-2-2"] as const;
  const open = async () =>
    Object.values(await read("processes:forItems", { itemIds: [lightbox, face] }))
      .flat()
      .filter(({ doneAt }) => !doneAt);
  // With everything finished first, whatever is open afterwards was opened by the reprint.
  await save("routes:finishSteps", { stepIds: (await open()).map(({ _id }) => _id) });
  await save("routes:reprint", { stepId: "step-1042-2-2-2", qty: 1, reason: "Scratched" });
  expect((await open()).map(({ name }) => name)).toEqual([
    "Build",
    "Pack",
    "Installation",
    "Electrician",
    "CNC router",
  ]);
});

test("a swap to other stock stands on the line, too, and takes the piece out of its run", async () => {
  const { read, save, entry } = floor();
  const material = { material_type_id: "material-cast-vinyl", options: { finish: "Gloss" } };
  await save("routes:swap", { stepId: "step-1042-3-3", material });
  const line = await read("entities:get", { entityId: "line-1042-3" });
  expect(line?.attributes?.material).toBe("Cast vinyl Gloss (quoted as Clear vinyl)");
  // Here the swap itself clears the runId on the step, while the run goes on for its other pieces.
  expect((await entry("step-1042-3-3"))?.runId).toBeUndefined();
});

test("a part that is printed another way isn't printed with the others", async () => {
  const { read, save } = askAs("owner", createSampleServer());
  const [itemId, fileId, stepId] = ["line-1049-1", "artwork-banners", "step-1049-1-3"];
  await save("artworkFiles:makePartsFromPages", { itemId, fileId, sided: "double", order: "front_back" });
  // The print waits behind these two steps, so they are finished first to make it ready.
  await save("routes:finishSteps", { stepIds: ["step-1049-1-1", "step-1049-1-2"] });
  const parts = (await read("entities:getDetail", { entityId: itemId }))?.items ?? [];
  // parts[1] is Banner 2. Because partIds is given, that part gets a step of its own with the new
  // machine, and the step of the line isn't changed.
  await save("routes:swap", { stepId, equipmentId: "machine-wide", partIds: [parts[1]?._id] });
  const { entries } = await read("routes:queue", {});
  const prints = entries.filter(({ processId, job }) => processId === "process-latex" && job._id === "job-1049");
  // The other five banners stay together in one entry. Banner 2 stands apart and is still
  // double-sided, since the swap copies sided to the new step.
  expect(prints).toMatchObject([
    { ready: true, parts: [1, 3, 4, 5, 6].map((number) => ({ name: `Banner ${number}` })) },
    { ready: true, item: { name: "Banner 2" }, sided: "double" },
  ]);
  const [others, apart] = prints.map((entry) => entry.stepId);
  await save("routes:finishSteps", { stepIds: [others, apart] });
  await save("routes:reprint", { stepId: apart, qty: 1, reason: "Banding" });
  // Making Banner 2 again leaves the print of the others finished, so it is still among the recent
  // ones.
  expect((await read("routes:recent")).some((print) => print.stepId === others)).toBe(true);
});
