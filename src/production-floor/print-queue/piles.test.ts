import type { Process } from "@/records/processes";
import { queueEntry as entry } from "@/testing/queue-entry";
import { byDue, pileOf, pilesOf } from "./piles";

test("piles stand in the business's order, each with what is ready on it", () => {
  const processes = new Map(
    [
      { _id: "latex", name: "Printer - Latex", position: 2 },
      { _id: "cut", name: "Cut", position: 1 },
    ].map((process): [string, Process] => [process._id, process]),
  );
  const big = { _id: "big", name: "Big one" };
  const piles = pilesOf(
    [
      entry({ processId: "gone", processName: "Sew" }),
      entry({}),
      entry({ ready: false }),
      entry({ pile: { key: "big", name: "Big one" }, machine: big }),
      entry({ processId: "cut", processName: "Cut", ready: false }),
    ],
    processes,
  );
  expect(piles.map(({ id, name, ready }) => [id, name, ready])).toEqual([
    ["cut", "Cut", 0],
    ["big", "Big one", 1],
    ["latex", "Latex", 1],
    ["gone", "Sew", 1],
  ]);
  expect(pileOf(entry({}))).toEqual({ key: "latex", name: "Latex" });
});

test("what is due soonest comes first, and what has no date last", () => {
  const jobs = [{ number: 12 }, { number: 10, due: 5 }, { number: 9, due: 5 }, { due: 5 }, { number: 1, due: 4 }];
  const sorted = jobs.map((job) => entry({ job: { _id: "job", ...job } })).sort(byDue);
  expect(sorted.map(({ job }) => job.number)).toEqual([1, undefined, 9, 10, 12]);
});
