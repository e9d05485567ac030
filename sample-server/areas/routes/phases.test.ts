/*
 * Checks, as the owner of a sample business, that the phase read back for a line agrees with its
 * steps, its stage or its size. The tests go through saved calls and reads, each with a server
 * that business() creates for it. The expected values rest on what the sample server holds for the
 * job at the start.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";

const jobId = "job-1042";
const fascia = "line-1042-1";

function business() {
  const { read, save } = askAs("owner", createSampleServer());
  const phase = async () => (await read("entities:get", { entityId: fascia }))?.phase;
  return { read, save, phase };
}

test("a line's phase follows from its steps", async () => {
  const { read, save, phase } = business();
  const steps = (await read("processes:forItems", { itemIds: [fascia] }))[fascia] ?? [];
  const phases = [await phase()];
  // The steps were read once before the loop; the phase is awaited after each tick, since it has
  // to show that tick alone.
  for (const { _id: stepId } of steps.filter(({ doneAt }) => !doneAt)) {
    await save("processes:setStepDone", { stepId, done: true });
    phases.push(await phase());
  }
  // One phase from before the loop and one for each of five ticks. "finishing" comes twice because
  // a making step is still open after the third tick.
  expect(phases).toEqual(["with_customer", "approved", "finishing", "finishing", "to_install", "installed"]);
});

test("a cancelled line is cancelled everywhere", async () => {
  const { read, save, phase } = business();
  const seen = async () => {
    const { lines } = await read("lineInstalls:forJob", { jobId });
    const [card] = await read("entities:jobCards", { search: "1042" });
    const choices = await read("artworkFiles:photoLineChoices", { jobId });
    return { goesUp: lines.some(({ itemId }) => itemId === fascia), value: card?.value, choices: choices.length };
  };
  const { value = 0, choices } = await seen();
  await save("entities:update", { entityId: fascia, stage: "cancelled" });
  // Compared with what was seen before, so the job's other lines may count for anything: the line
  // takes 1480 and one choice with it.
  expect(await seen()).toEqual({ goesUp: false, value: value - 1480, choices: choices - 1 });
  // Moving the whole job to done must not revive the line: phaseOfLine looks at the cancellation
  // before any step.
  await save("jobs:moveLines", { jobId, point: "done" });
  expect(await phase()).toBe("cancelled");
});

test("a line that is made in parts is installed once it is up", async () => {
  const { read, save } = business();
  const lightbox = "line-1042-2";
  await save("jobs:moveLines", { jobId, point: "done" });
  expect((await read("entities:get", { entityId: lightbox }))?.phase).toBe("installed");
});

test("what is neither approved nor printed isn't approved for print", async () => {
  const { read, save } = business();
  await save("lines:add", { jobId, name: "Directory" });
  const { lines } = await read("lineInstalls:forJob", { jobId });
  const entityId = lines.find(({ name }) => name === "Directory")?.itemId;
  await save("processes:addToItem", { itemId: entityId, processId: "process-supplier" });
  // No step here leads to "approved" or "printed", so a line that nobody has begun is "finishing"
  // and not "approved".
  expect((await read("entities:get", { entityId }))?.phase).toBe("finishing");
});

// Both names speak of a service, but the second has a size and so is something to make, which
// still needs its artwork.
test.each([
  ["Installation on the terrace", {}, "nothing"],
  ["Delivery van wrap", { width_mm: 4200, height_mm: 1800 }, "artwork"],
])("a new line called %s, %j, has the phase %s", async (name, size, phase) => {
  const { read, save } = business();
  await save("lines:add", { jobId, name, ...size });
  const { items = [] } = (await read("entities:getDetail", { entityId: jobId })) ?? {};
  expect(items.find((line) => line.name === name)).toMatchObject({ phase });
});
