import type { QueueEntry, RecentPrint } from "@/records/floor";
import type { Process } from "@/records/processes";
import { queueEntry } from "@/testing/queue-entry";
import { FIRST_CHOICE, itemKey, type QueueChoice, queueView } from "./queue-items";

const processes = new Map(
  [
    { _id: "latex", name: "Latex", position: 1, role: "production" },
    { _id: "install", name: "Installation", position: 2, role: "install" },
    { _id: "pack", name: "Pack", position: 3 },
  ].map((process): [string, Process] => [process._id, process]),
);
const vinyl = [{ name: "Vinyl", material_type_id: "vinyl" }];
const entries: QueueEntry[] = [
  queueEntry({ stepId: "waits", ready: false, job: { _id: "job", due: 1 } }),
  queueEntry({ stepId: "late", materials: vinyl, job: { _id: "job", due: 9 } }),
  queueEntry({ stepId: "soon", materials: vinyl, job: { _id: "job", due: 2 } }),
  queueEntry({ stepId: "inRun", materials: vinyl, runId: "run" }),
  queueEntry({ stepId: "lost", runId: "gone", job: { _id: "job", due: 5 } }),
  queueEntry({ stepId: "crew", processId: "install", processName: "Installation" }),
  queueEntry({ stepId: "box", processId: "pack", processName: "Pack" }),
];
const print: RecentPrint = {
  stepId: "printed",
  processId: "latex",
  processName: "Latex",
  item: { name: "Banner" },
  job: { _id: "job" },
  target: 1,
  doneAt: 1,
  used: [],
  materials: [],
  notes: [],
};
const runs = [{ _id: "run", processId: "latex" }];
const floor = { entries, runs, recent: [print], processes, role: "production" };
const view = (chosen: Partial<QueueChoice> = {}, on = floor) => queueView(on, { ...FIRST_CHOICE, ...chosen });
const keys = (chosen?: Partial<QueueChoice>, on = floor) => view(chosen, on).items.map(itemKey);

test("what is ready comes first, soonest due on top, and what somebody else does stays away", () => {
  expect(keys()).toEqual(["run:run", "soon", "lost", "late", "box", "waiting", "recent-head"]);
  expect(keys({ everyone: true })).toContain("crew");
  expect(keys({}, { ...floor, role: "office" })).toContain("crew");
  expect(keys({ openRun: "run", showsWaiting: true, showsRecent: true })).toEqual([
    ...["run:run", "inRun", "soon", "lost", "late", "box", "waiting", "waits", "recent-head", "recent:printed"],
  ]);
});

test("several loose pieces of one material can be finished together, one alone can't", () => {
  expect(keys({ material: "Vinyl" })).toEqual(["run:run", "all-on-material", "soon", "late", "recent-head"]);
  const without = { ...floor, entries: entries.filter(({ stepId }) => stepId !== "late") };
  expect(keys({ material: "Vinyl" }, without)).not.toContain("all-on-material");
});

test("a run is finished as a whole, also while only some of its pieces are listed", () => {
  const on = { ...floor, entries: [...entries, queueEntry({ stepId: "other", runId: "run" })] };
  expect(keys({ material: "Vinyl", openRun: "run" }, on).slice(0, 3)).toEqual(["run:run", "inRun", "all-on-material"]);
  expect(view({ material: "Vinyl" }, on).items[0]).toMatchObject({
    entries: [{ stepId: "inRun" }, { stepId: "other" }],
  });
});

test("a pile that is empty for now is chosen again once it is back", () => {
  expect(view({ pile: "pack" })).toMatchObject({ pile: "pack", pileName: "Pack" });
  expect(keys({ pile: "pack" })).toEqual(["box"]);
  const without = { ...floor, entries: entries.filter(({ stepId }) => stepId !== "box") };
  expect(view({ pile: "pack" }, without).pile).toBe("all");
});

test("an empty queue says so above what was printed", () => {
  expect(keys({}, { ...floor, entries: [] })).toEqual(["queue-empty", "recent-head"]);
  expect(keys({}, { ...floor, entries: entries.slice(0, 1) })).toEqual(["nothing-ready", "waiting", "recent-head"]);
  expect(keys({}, { ...floor, entries: [], recent: [] })).toEqual([]);
  const crewOnly = { ...floor, entries: entries.filter(({ stepId }) => stepId === "crew") };
  expect([view({}, crewOnly).areAllOthers, view({ everyone: true }, crewOnly).areAllOthers]).toEqual([true, false]);
});
