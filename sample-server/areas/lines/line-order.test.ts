/*
 * Checks through the server's calls where lines land on a job when they are added, copied, sorted
 * or given other IDs. Each test starts its own sample server with business(), and reads the lines
 * again after each step, so the saves must run one after another.
 */
import type { Entity } from "../../../src/records/entities";
import { orderLines } from "../../../src/records/line-order";
import { isLiveLine } from "../../../src/records/lines";
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";

const jobId = "job-1043";

function business() {
  const { read, save } = askAs("office", createSampleServer());
  const lines = async () => {
    const detail = await read("entities:getDetail", { entityId: jobId });
    return orderLines((detail?.items ?? []).filter(isLiveLine));
  };
  // A copy shows undefined for its ID, because copyLine leaves out item_code.
  const names = async () => (await lines()).map(({ name, attributes }: Entity) => [attributes?.item_code, name]);
  return { save, lines, names };
}

test("a new line and a copy go just below the line that they are made from", async () => {
  const { save, lines, names } = business();
  const [wall, counter] = await lines();
  await save("lines:add", { jobId, name: "Lectern sign", afterId: wall?._id });
  // The copy of the wall graphic goes directly under it and so pushes the lectern sign down one
  // place.
  await save("lines:duplicate", { lineIds: [wall?._id, counter?._id] });
  expect((await names()).slice(0, 5)).toEqual([
    ["01", "Wall graphic"],
    [undefined, "Wall graphic"],
    [undefined, "Lectern sign"],
    ["02", "Registration counter wrap"],
    [undefined, "Registration counter wrap"],
  ]);
});

test("lines in the order of their IDs move when an ID changes, and one without an ID stays under its neighbour", async () => {
  const { save, lines, names } = business();
  // Set first, since later calls reorder by ID only when the job says so.
  await save("lines:setSort", { jobId, sort: "id" });
  const [wall, counter] = await lines();
  await save("lines:add", { jobId, name: "Lectern sign", afterId: wall?._id });
  const codes = async () => (await names()).map(([code]) => code);
  expect(await codes()).toEqual(["01", undefined, "02", "03", "04", "05"]);
  // "01" becomes "12", so the wall graphic moves to the end and takes the lectern sign below it
  // along.
  await save("entities:update", { entityId: wall?._id, attributes: { item_code: "12" } });
  expect(await codes()).toEqual(["02", "03", "04", "05", "12", undefined]);
  await save("lines:swapCodes", { entityId: counter?._id, code: "12" });
  expect((await names())[0]).toEqual(["02", "Wall graphic"]);
  // The highest ID is 12, so the lectern sign gets 13 and moves from under the wall graphic to the
  // end.
  await save("lines:number", { jobId });
  expect(await codes()).toEqual(["02", "03", "04", "05", "12", "13"]);
});
