/*
 * Supplies the sample scripts and a record of their runs. Both are built from SCRIPTS by position:
 * the first entry becomes script-1, and RAN names a script by that same number, counted from one.
 * The order of SCRIPTS is therefore part of the data: an entry put in front would move the runs,
 * and the messages kept for script-1, onto other scripts. A run takes its code and trigger from
 * its script, and outcomeOf works out its outcome from that code.
 */
import type { ScriptRun } from "../../../src/records/scripts";
import type { Business } from "../../engine/business";
import type { StoredScript } from "./rows";
import { outcomeOf, type StoredRun } from "./running";

/**
 * This is kept whole as the standard script's original, while that script's code is a changed
 * copy. It has to go on containing "3 mm": replace swaps the first match and returns the text as
 * it was if there is none, which would leave the two equal.
 */
const STANDARD = `fits Any artwork
pick The pages that are this line's
build 3 mm bleed and crop marks
if The artwork has no bleed of its own
  | No bleed
    build Stretch the edges
    warn The edges were stretched: look at the corners
  | It has bleed
save print file
say Made the print file`;

/**
 * The corflute script stands before the standard one because scripts for print files are tried in
 * this order, and the standard one fits any artwork.
 */
const SCRIPTS: Omit<StoredScript, "_id">[] = [
  {
    name: "Corflute signs",
    summary: "Corflute signs get 5 mm bleed and holes in the corners.",
    runsWhen: "print_file",
    detail: {},
    enabled: true,
    code: `fits Lines made of corflute
  pick Lines whose material is corflute
build 5 mm bleed and crop marks
loop Each corner
  build A hole of 8 mm, 20 mm from both edges
save print file
say Made the print file, with holes`,
  },
  {
    name: "Standard print file",
    summary: "Adds bleed and crop marks to any artwork, and keeps the result as the line's print file.",
    runsWhen: "print_file",
    detail: {},
    enabled: true,
    starter: true,
    original: STANDARD,
    code: STANDARD.replace("3 mm", "4 mm"),
  },
  {
    name: "Lettering for vehicles, cut from one colour and mirrored for the inside of a window",
    summary: "Turns artwork of one colour into cutting paths.",
    runsWhen: "print_file",
    detail: {},
    enabled: false,
    starter: true,
    code: `fits Artwork of one colour
build Cutting paths
helper Mirror it
  with The window's size
  build The same the other way round
save cutting file`,
  },
  {
    name: "Match the customer's colours",
    summary: "Finds the nearest ink for each colour of new artwork.",
    runsWhen: "artwork",
    detail: {},
    enabled: true,
    code: `loop Each colour of the artwork
  code ink = swatch("Reflex blue")
log The inks found
say Every colour has an ink`,
  },
  {
    name: "Mock-up on the shopfront",
    summary: "Lays a line's artwork over the photo of its site.",
    runsWhen: "line",
    detail: {},
    enabled: true,
    code: `try Find a photo of the site
  pick The newest photo that shows the whole front
build The artwork over the photo
save mock-up
say The mock-up is in the job's files`,
  },
  {
    name: "Remind the workshop of the photos",
    summary: "Notes on the job that everything is photographed before it is packed.",
    runsWhen: "job",
    detail: {},
    enabled: true,
    code: `ask note_on_job -- Photograph everything before it is packed
say The workshop sees it on the job`,
  },
  {
    name: "Thank the customer",
    summary: "",
    runsWhen: "stage",
    detail: { stage: "paid" },
    enabled: false,
    code: `if The customer has been thanked before
  | No
    ask draft_email -- To whom the invoice went
    say The email waits for you
  | Yes
    stop They have been thanked already`,
  },
  {
    name: "Late jobs, three times a week",
    summary: "Lists the jobs that are late, in the team's chat.",
    runsWhen: "timetable",
    detail: { days: ["mon", "wed", "fri"], hour: 7 },
    enabled: true,
    code: `pick Jobs whose due date has passed
ask post_to_team -- The list of them
say The list is in the team's chat`,
  },
];

export const sampleScripts = (): StoredScript[] =>
  SCRIPTS.map((script, index) => ({ _id: `script-${index + 1}`, ...script }));

/** When each script ran, in hours before last night; and on what. */
const RAN: [script: number, hoursAgo: number, more?: Partial<ScriptRun>][] = [
  ...Array.from({ length: 18 }, (_, index): (typeof RAN)[number] => [2, 3 + index * 9, { on: "Fascia sign" }]),
  [1, 30, { on: "Site fence panels", by: "Mei Tanaka" }],
  [4, 49, { on: "Window graphics", itemId: "line-1042-3" }],
  [5, 75, { on: "Fascia sign", itemId: "line-1042-1", by: "Tom Whitfield", trial: true }],
  [6, 26, { on: "Brightwater Cafe: new shopfront", projectId: "job-1042", by: "Tom Whitfield" }],
  [8, 20],
];

/**
 * Times count back from 20:00 on the day before. The first entry, 3 hours back, ran at 17:00 that
 * day; the eighteenth, 3 + 17 × 9 = 156 hours back, ran six and a half days before that evening.
 */
export const sampleRuns = ({ at }: Business): StoredRun[] =>
  RAN.flatMap(([number, hoursAgo, { trial, ...more } = {}], index) => {
    // A number without a script gives no run. The index still counts that entry, so the ids of
    // later runs don't shift.
    const script = SCRIPTS[number - 1];
    if (!script) return [];
    const { code, runsWhen } = script;
    return {
      _id: `run-${index + 1}`,
      scriptId: `script-${number}`,
      trigger: runsWhen,
      trial,
      code,
      createdAt: at(-1, "20:00") - hoursAgo * 3_600_000,
      outcome: outcomeOf(code, more.on, trial),
      ...more,
    };
  });
