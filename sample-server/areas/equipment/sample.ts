/*
 * Supplies the machines, runs and material uses that the sample server has. Times come from the
 * business's own helpers instead of being fixed. The rows hang together by id: runs and uses name
 * a machine, and some also a job, line, step or stock item, so renaming an id here means following
 * it through the other samples. The equipment test counts on these quantities, so changing one
 * changes its sums.
 */
import type { MachineSupply } from "../../../src/records/machines";
import type { Business } from "../../engine/business";
import type { StoredMachine, StoredMachineUse, StoredRun } from "./rows";

/**
 * What is passed in more is spread last, so it can add a colour or paleness and would also win
 * over the kind or percent given here.
 */
const ink = (name: string, percent: number, more: Partial<MachineSupply> = {}): MachineSupply => ({
  name,
  kind: "ink",
  percent,
  ...more,
});

/** Two printers of one kind, one for boards, a cutter that is busy, and one that nobody has heard from. */
export const sampleMachines = ({ ago, past }: Business): StoredMachine[] => [
  {
    _id: "machine-wide",
    name: "Wide Latex",
    make: "Marlowe",
    model: "W64",
    kind: "printer",
    model3d: "roll-printer",
    picture: "/api/equipment/machine-wide/photo",
    processIds: ["process-latex"],
    status: {
      state: "working",
      currentJob: "Summit hall A, wall 2 of 3, panels 4 to 6 with the sponsors' logos",
      currentStarted: ago(50),
      media: "Removable vinyl, 1520 mm",
      supplies: [
        ink("Cyan", 62),
        ink("Magenta", 12),
        ink("Yellow", 4),
        ink("Black", 81),
        ink("Light cyan", 55, { pale: true }),
        ink("Optimiser", 40, { colour: "#A3E635" }),
        { name: "Waste", kind: "container", percent: 91, waste: true, state: "low" },
      ],
      suppliesAt: ago(60),
      reportedAt: ago(3),
    },
  },
  {
    _id: "machine-small",
    name: "Little Latex",
    kind: "printer",
    processIds: ["process-latex"],
    status: { state: "idle", supplies: [ink("Cyan", 70), ink("Black", 33)], reportedAt: ago(2) },
  },
  {
    _id: "machine-flatbed",
    name: "Flatbed",
    make: "Corran",
    kind: "printer",
    model3d: "flatbed",
    processIds: ["process-flatbed"],
    status: {
      state: "error",
      message: "The head has hit the board. Take the sheet out and run the head height.",
      supplies: [ink("White", 9), ink("Black", 58)],
      lowAt: 20,
      reportedAt: ago(25),
    },
  },
  {
    _id: "machine-cutter",
    name: "Cutting table",
    make: "Corran",
    model: "T30",
    kind: "cutter",
    processIds: ["process-cut", "process-router"],
    status: {
      state: "working",
      currentJob: "Patrol flags",
      currentStarted: ago(12),
      reportedAt: ago(1),
    },
  },
  {
    _id: "machine-laminator",
    name: "Laminator",
    kind: "laminator",
    processIds: ["process-laminate"],
    status: { state: "offline", reportedAt: past(-6, "16:05") },
  },
];

/**
 * Covers the shapes that a run can have: under way without a finishedAt, failed, finished with
 * full details, and finished with hardly any. The banner names a line but no job, so equipment:get
 * sends it with a line and no project.
 */
export const sampleRuns = ({ past }: Business): StoredRun[] => {
  const onWide = { machineId: "machine-wide" };
  return [
    {
      ...onWide,
      _id: "machine-run-1",
      name: "Summit hall A, wall 2 of 3",
      state: "working",
      area: 14.6,
      material: "Removable vinyl",
      jobId: "job-1043",
    },
    {
      ...onWide,
      _id: "machine-run-2",
      name: "Test strip",
      state: "failed",
      finishedAt: past(0, "06:50"),
      width: 300,
      height: 200,
      minutes: 2,
      media: "Removable vinyl, 1520 mm",
    },
    {
      ...onWide,
      _id: "machine-run-3",
      name: "Window vinyl",
      preview: "/api/equipment/machine-wide/photo",
      finishedAt: past(-1, "15:20"),
      area: 9.1,
      minutes: 64,
      copies: 4,
      material: "Clear vinyl",
      jobId: "job-1042",
      lineId: "line-1042-3",
    },
    { ...onWide, _id: "machine-run-4", name: "Banner", finishedAt: past(-1, "11:05"), lineId: "line-1044-1" },
    {
      machineId: "machine-cutter",
      _id: "machine-run-5",
      name: "Patrol flags",
      state: "working",
      jobId: "job-1044",
    },
  ];
};

/**
 * None of these has a state, so all four start out waiting to be counted. The first two take 14.6
 * and 0.06 from the same vinyl, which makes the 14.66 square metres that the test expects to come
 * off the roll.
 */
export const sampleUses = ({ past }: Business): StoredMachineUse[] => {
  const stock = { name: "Removable vinyl", supplierItemId: "item-removable-vinyl-2" };
  // The windows' use spreads this first and its own stock after it, so it keeps the unit and the
  // machine but takes the clear vinyl's name and item. The other way round it would come off the
  // wrong roll.
  const vinyl = { ...stock, unit: "sqm", machineId: "machine-wide" };
  // Names the step that the test also finishes from the floor, which is how one print comes to be
  // told of twice.
  const windows = { name: "Clear vinyl", supplierItemId: "item-clear-vinyl-2", stepId: "step-1042-3-3" };
  return [
    { ...vinyl, _id: "machine-use-1", at: past(0, "07:05"), qty: 14.6, jobId: "job-1043", stepId: "step-1043-1-3" },
    { ...vinyl, _id: "machine-use-2", at: past(0, "06:50"), qty: 0.06 },
    { ...vinyl, ...windows, _id: "machine-use-3", at: past(-1, "15:20"), qty: 9.1, jobId: "job-1042" },
    {
      _id: "machine-use-4",
      at: past(-1, "15:20"),
      name: "Yellow ink",
      unit: "ml",
      qty: 1240,
      machineId: "machine-wide",
      jobId: "job-1042",
    },
  ];
};
