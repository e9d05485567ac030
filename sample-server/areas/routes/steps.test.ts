/*
 * Tries the calls that change steps on the sample business, and reads the lines back to see what
 * has become of them. Each test makes its own server, as the owner except where a role is what is
 * tested. Ids, names and piece counts come from the sample data, so a change there can break
 * expectations here. Within a test the saves build on each other, and their order matters.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";

const jobId = "job-1042";
const [mural, window, banner] = ["line-1042-14", "line-1042-3", "line-1042-13"] as const;

/**
 * Steps are read from the server again at each call, so names and find show the state after the
 * latest save. find gives the first step of that name, or undefined.
 */
function business() {
  const { read, save } = askAs("owner", createSampleServer());
  const steps = async (itemId: string) => (await read("processes:forItems", { itemIds: [itemId] }))[itemId] ?? [];
  const names = async (itemId: string) => (await steps(itemId)).map(({ name }) => name);
  const find = async (itemId: string, name: string) => (await steps(itemId)).find((step) => step.name === name);
  return { read, save, steps, names, find };
}

test("a print brings the steps along that it waits for, one that was taken off stays off, and put back it is in front again", async () => {
  const { save, names, find } = business();
  await save("processes:addToItem", { itemId: mural, processId: "process-latex" });
  // Only the print was asked for; the two steps in front come along by themselves.
  expect(await names(mural)).toEqual(["Artwork", "Print file", "Printer - Latex"]);
  const printFile = await find(mural, "Print file");
  await save("processes:removeStep", { stepId: printFile?._id });
  // Adding another process must not bring back the print file that was just removed.
  await save("processes:addToItem", { itemId: mural, processId: "process-cut", position: 1 });
  expect(await names(mural)).toEqual(["Cut to size", "Artwork", "Printer - Latex"]);
  // Position 4 is the end of a list of three, yet the print file has to land in front of the print
  // that waits for it.
  await save("processes:addToItem", { itemId: mural, processId: "process-print-file", position: 4 });
  expect(await names(mural)).toEqual(["Cut to size", "Artwork", "Print file", "Printer - Latex"]);
});

test("a process that comes to need artwork has the lines wait for it whose making hasn't begun", async () => {
  const { read, save, names, find } = business();
  // The new line is looked up by its name, so each name has to be one that the job doesn't have
  // yet.
  const made = async (name: string) => {
    await save("lines:add", { jobId, name });
    const { items = [] } = (await read("entities:getDetail", { entityId: jobId })) ?? {};
    const itemId = items.find((line) => line.name === name)?._id ?? "";
    await save("processes:addToItem", { itemId, processId: "process-cut" });
    return itemId;
  };
  const [waiting, begun, swapped] = [await made("Stencil"), await made("Template"), await made("Sticker")];
  // Swapping cutting for a print has to bring the artwork and the print file along, just as adding
  // a print does.
  await save("routes:swap", { stepId: (await find(swapped, "Cut to size"))?._id, processId: "process-latex" });
  expect(await names(swapped)).toEqual(["Artwork", "Print file", "Printer - Latex"]);
  // This has to be done before the process is changed: the tick is what makes the line count as
  // begun.
  await save("processes:setStepDone", { stepId: (await find(begun, "Cut to size"))?._id, done: true });
  await save("processes:save", { processId: "process-cut", artwork: true });
  expect(await names(waiting)).toEqual(["Artwork", "Print file", "Cut to size"]);
  expect(await names(begun)).toEqual(["Cut to size"]);
});

test("steps that a line's words call for take the place of what it is made by, and keep its way in and out", async () => {
  const { read, save, names } = business();
  const { [banner]: check } = await read("routes:wordsCheck", { jobId });
  expect(check?.printing).toBe("Printer - Latex");
  // The suggestion holds production steps, so the artwork and the print file expected next don't
  // come from it.
  await save("routes:set", { itemId: banner, steps: check?.suggestion.steps });
  expect(await names(banner)).toEqual(["Artwork", "Print file", "Printer - Flatbed"]);
  // Once the line prints on the machine that its words lead to, the check has nothing left to
  // report.
  expect(await read("routes:wordsCheck", { jobId })).toEqual({});
});

test("steps that a line's words call for are on the very material that it was quoted in", async () => {
  const { read } = business();
  const { steps } = await read("routes:suggest", { itemId: "line-1061-1", name: "Sign", material: "ACM 3mm White" });
  // The options aren't read out of the text. They are taken over from the line's own attributes,
  // because the material named is of the same type as the one picked there.
  expect(steps[0]?.materials[0]?.options).toEqual({ thickness: "3", colour: "White" });
});

test("a print that is added by hand is on what its line is made of", async () => {
  const { read, save, find } = business();
  const material = { material: "ACM", material_type_id: "material-acm" };
  await save("lines:add", { jobId, name: "Drinks list", ...material, sided: "double" });
  const { items = [] } = (await read("entities:getDetail", { entityId: jobId })) ?? {};
  const { _id: itemId = "" } = items.find(({ name }) => name === "Drinks list") ?? {};
  // No stock or sides are passed with the step, so both can only come from the line.
  await save("processes:addToItem", { itemId, processId: "process-flatbed" });
  expect(await find(itemId, "Printer - Flatbed")).toMatchObject({
    materials: [{ material_type_id: "material-acm" }],
    sided: "double",
  });
});

test("a step goes onto several lines where it belongs, and the plan tells what stays as it is", async () => {
  const { read, save, names } = business();
  const asked = { lineIds: [window, banner, "line-1042-4"], step: { processId: "process-laminate" } };
  // toMatchObject lets further fields pass but holds arrays to their length, so a third changed
  // line would fail here.
  expect(await read("routes:onLinesPlan", asked)).toMatchObject({
    changes: [{ name: "Window vinyl" }, { name: "Banner" }],
    skipped: [{ name: "Frosted film", why: "it's cancelled" }],
    steps: ["Laminate"],
  });
  await save("routes:onLines", asked);
  // Laminating goes between the print and the cutting, not to the end.
  expect(await names(window)).toEqual([
    "Artwork",
    "Print file",
    "Printer - Latex",
    "Laminate",
    "Cut to size",
    "Installation",
  ]);
});

test("the plan for several lines also tells what the new step will wait for", async () => {
  const { read, save, names } = business();
  const asked = { lineIds: ["line-1042-7"], step: { processId: "process-latex" } };
  // The plan has to be read before saving: afterwards the line has the step and would be skipped.
  const { changes } = await read("routes:onLinesPlan", asked);
  await save("routes:onLines", asked);
  expect(changes[0]?.after).toEqual(await names("line-1042-7"));
  expect(changes[0]?.after).toContain("Print file");
});

test("a step that the picker offers first still goes onto lines behind their proof", async () => {
  const { read, save, names } = business();
  const router = "process-router";
  // The router is taken out of the list so that it can be put in front without being there twice.
  const others = (await read("processes:list")).flatMap(({ _id }) => (_id === router ? [] : _id));
  await save("processes:reorder", { processIds: [router, ...others] });
  await save("routes:onLines", { lineIds: [window], step: { processId: router } });
  // Being first in the order puts the router ahead of the latex print, but not ahead of the
  // artwork and the print file.
  expect((await names(window)).slice(0, 3)).toEqual(["Artwork", "Print file", "CNC router"]);
});

test("lines made like a double-sided A-frame stay on their own material and sides", async () => {
  const { save, find } = business();
  const [aframe, letters, wayfinding] = ["line-1060-2", "line-1062-1", "line-1061-1"] as const;
  // Makes sure that the line copied from is double-sided; otherwise the single sides expected
  // below would prove nothing.
  expect(await find(aframe, "Printer - Flatbed")).toMatchObject({ sided: "double" });
  await save("routes:onLines", { lineIds: [letters, wayfinding], fromLineId: aframe });
  // Each line keeps the stock that it names itself, though the steps come from the A-frame.
  for (const [line, name] of [
    [letters, "Acrylic 20mm Black"],
    [wayfinding, "ACM 3mm White"],
  ] as const)
    expect(await find(line, "Printer - Flatbed")).toMatchObject({ materials: [{ name }], sided: "single" });
});

test("a line that doesn't say what it is made of gets another one's steps without its stock, or says so, too", async () => {
  const { read, save, find } = business();
  const jobId = "job-1048";
  const added = async (name: string) => {
    await save("lines:add", { jobId, name });
    const { items = [] } = (await read("entities:getDetail", { entityId: jobId })) ?? {};
    return items.find((line) => line.name === name)?._id ?? "";
  };
  // The last line is called A-frame because earlier lines are found by their exact name.
  const [aframe, nameplate, again] = ["line-1060-2", await added("Agency nameplate"), await added("A-frame")];
  await save("routes:onLines", { lineIds: [nameplate], fromLineId: aframe });
  const copied = await find(nameplate, "Printer - Flatbed");
  // The line names no material, so the copied print has none either, rather than the stock of the
  // A-frame.
  expect([copied?.materials, copied?.sided]).toEqual([[], undefined]);

  const { [again]: past } = await read("routes:fromPast", { jobId });
  await save("routes:set", { itemId: again, steps: past?.steps });
  const print = await find(again, "Printer - Flatbed");
  const line = await read("entities:get", { entityId: again });
  // Saving the steps offered from the past also fills in the line itself, which was added with
  // nothing but a name.
  expect(line?.attributes).toMatchObject({ material: "Corflute 5mm", sided: "double" });
  expect(print).toMatchObject({ materials: [{ name: "Corflute 5mm" }], sided: "double" });
});

test("an archived printer or material is offered for no new line, whether made like an earlier one or from a product", async () => {
  const { read, save, names } = business();
  const jobId = "job-1048";
  // Takes the last item of the job, so it counts on new lines being put at the end.
  const last = async () => (await read("entities:getDetail", { entityId: jobId }))?.items.at(-1)?._id ?? "";
  await save("lines:add", { jobId, name: "A-frame" });
  const aframe = await last();
  const printers = async () =>
    (await read("routes:fromPast", { jobId }))[aframe]?.steps.filter(({ name }) => name?.startsWith("Printer"));
  expect(await printers()).toMatchObject([{ name: "Printer - Flatbed" }]);
  await save("processes:archive", { processId: "process-flatbed" });
  // One archived machine rules out the whole earlier line, so there is no entry for this one, not
  // an empty list of steps.
  expect(await printers()).toBeUndefined();

  const asked = async (productId: string) =>
    (await read("products:questions", { productId, variant: {}, answers: {} })).questions;
  expect(await asked("product-corflute")).toEqual([]);
  const kinds = async () => (await asked("product-window")).flatMap(({ choices }) => choices.map(({ value }) => value));
  // Checked before archiving too, so that its absence afterwards is due to the archiving.
  expect(await kinds()).toContain("material-one-way");
  await save("materialTypes:setArchived", { kind: "type", id: "material-one-way", archived: true });
  expect(await kinds()).not.toContain("material-one-way");
  await save("products:addToJob", { jobId, productId: "product-corflute", parts: [] });
  // The flatbed is still archived at this point, so the product's line is expected on the latex
  // printer.
  expect(await names(await last())).toContain("Printer - Latex");
});

test("what the office picks for a print is what its line is made of, and all the stock that is charged", async () => {
  const { read, save, find } = business();
  const acm = { material: "ACM", material_type_id: "material-acm", material_options: {} };
  await save("lines:add", { jobId, name: "Agency nameplate", width_mm: 800, height_mm: 600, ...acm });
  const { items = [] } = (await read("entities:getDetail", { entityId: jobId })) ?? {};
  const { _id: itemId = "" } = items.find(({ name }) => name === "Agency nameplate") ?? {};
  await save("processes:addToItem", { itemId, processId: "process-flatbed" });

  const { _id: stepId } = (await find(itemId, "Printer - Flatbed")) ?? {};
  const materials = [{ material_type_id: "material-foamboard", options: {} }];
  // The material is changed on the step alone; the line and its price have to follow.
  await save("processes:updateStep", { stepId, materials, sided: "double" });
  const line = await read("entities:get", { entityId: itemId });
  expect(line?.attributes).toMatchObject({ material: "Foamboard", sided: "double" });
  const { price } = (await read("lines:made", { lineId: itemId })) ?? {};
  // Two rows in all: the ACM that the line started with must not be charged beside the foamboard.
  // Labels are compared up to their first comma.
  expect(price?.rows.map(({ label }) => label.split(",")[0])).toEqual(["Foamboard", "Print on Flatbed"]);
});

test("what the office changes on a line, the floor reads on its steps; what goes on top stays", async () => {
  const { save, steps, find } = business();
  const [fascia, material] = ["line-1064-1", "Corflute 5mm"];
  await save("entities:update", {
    entityId: fascia,
    attributes: {
      material,
      material_type_id: "material-corflute",
      material_options: { thickness: "5" },
      sided: "double",
    },
  });
  expect(await find(fascia, "Printer - Flatbed")).toMatchObject({ materials: [{ name: material }], sided: "double" });
  const used = (await steps(fascia)).flatMap(({ materials }) => materials.map(({ name }) => name));
  // The print's stock is replaced, while the film of the laminating step stays.
  expect(used).toEqual([material, "Laminate film Matt"]);
});

test("pieces are counted up to the last one, which finishes the step", async () => {
  const { save, find } = business();
  const { _id: stepId } = (await find(window, "Printer - Latex")) ?? {};
  const afterCounting = async (qty: number) => {
    await save("routes:progress", { stepId, qty });
    const { qtyDone, pieces, doneBy } = (await find(window, "Printer - Latex")) ?? {};
    return [qtyDone, pieces, doneBy];
  };
  // The step has four pieces. Three leave it open, the fourth finishes it and records who did it,
  // and counting back to one opens it again.
  expect(await afterCounting(3)).toEqual([3, 4, undefined]);
  expect(await afterCounting(4)).toEqual([4, 4, "Grace Okafor"]);
  expect(await afterCounting(1)).toEqual([1, 4, undefined]);
});

test("another machine takes over what it can use", async () => {
  const { save, find } = business();
  const { _id: stepId } = (await find(window, "Printer - Latex")) ?? {};
  // The flatbed doesn't take clear vinyl, so the swap goes through without it and names what was
  // dropped; the step is left with no material.
  expect(await save("routes:swap", { stepId, processId: "process-flatbed" })).toEqual({ dropped: ["Clear vinyl"] });
  expect((await find(window, "Printer - Flatbed"))?.materials).toEqual([]);
});

test("only some may say that the customer has approved a proof", async () => {
  const server = createSampleServer();
  const { save, read } = askAs("office", server);
  const { "line-1042-1": steps = [] } = await read("processes:forItems", { itemIds: ["line-1042-1"] });
  const stepIds = steps.filter(({ type }) => type === "print_file").map(({ _id }) => _id);
  // Matched by its words, so a refusal for another reason wouldn't pass.
  await expect(save("routes:finishSteps", { stepIds })).rejects.toThrow("Ask somebody who approves proofs.");
});
