/*
 * Saves what each page of a file is for, and can make parts of a line out of the pages. The calls
 * that write first check that the role may add files. Showing a plan and carrying it out both go
 * through `plannedParts`, so the same choices give the same parts. The slots saved here are what
 * later reads take in place of a guessed layout.
 */
import type { PagesPlan, PlannedPart } from "../../../src/records/artwork-pages";
import type { ArgsOf } from "../../../src/server-calls/all-calls";
import type { artworkFilesCalls } from "../../../src/server-calls/artwork-files";
import { counted } from "../../../src/words/counted";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit, Writer } from "../../engine/store";
import { addPart } from "../lines/adding";
import { getLine, linesOf, type StoredLine, setOnLine } from "../lines/job-lines";
import { allStepsOf } from "../routes/line-steps";
import { steps } from "../routes/tables";
import { pagedLine } from "./line-files";
import { frontsAndBacks, layoutsFor, sidedSlots } from "./page-layouts";
import { refuseUnlessAddsFiles } from "./proof-calls";
import type { KeptFile } from "./rows";
import { storedFiles } from "./tables";

/** Saying what the pages of a line's files are. */
export const pageCalls = {
  "artworkFiles:setPages": ({ lineId, fileId, slots, preset }, visit) =>
    setPages(fileId, visit, ({ pages = 1 }, records) => {
      // Null becomes undefined, which `slotsOf` takes as nothing said, so the pages are guessed
      // from the line again.
      if (preset === undefined) return slots ?? undefined;
      // Layouts are worked out from the line as it is now. "parts" fits 3 pages on 3 single-sided
      // parts, but is refused once a fourth part has been added.
      const layout = layoutsFor(pages, pagedLine(getLine(records, lineId), records)).find(({ key }) => key === preset);
      if (!layout) throw new Refusal(422, "The pages don't fit the line that way.");
      return layout.slots;
    }),

  "artworkFiles:pagesPlan": ({ itemId, fileId, ...how }, visit): PagesPlan => {
    const file = visit.get(storedFiles, fileId);
    return { fileName: file.name, pages: file.pages ?? 1, parts: plannedParts(getLine(visit, itemId), file, how) };
  },

  "artworkFiles:makePartsFromPages": ({ itemId, fileId, ...how }, visit) => {
    refuseUnlessAddsFiles(visit);
    const file = visit.get(storedFiles, fileId);
    const line = getLine(visit, itemId);
    // Parts may have been added since the plan was shown, and making them again would double them.
    if (linesOf(itemId, visit).length) throw new Refusal(422, "This line has parts by now.");
    const planned = plannedParts(line, file, how);
    const summary = `Made ${counted(planned.length, "part")} of ${line.name} from ${file.name}`;
    visit.change({ entityId: itemId, summary, kind: "added" }, (records) => {
      // Each part is added first because its slots need its new id. A plan with page 3 and back 4
      // gives two slots, sides "a" and "b"; one without a back gives a single slot with no side.
      const slots = planned.flatMap(({ page, back, name, width_mm, height_mm }) => {
        const sided = back ? "double" : "single";
        const { _id: part } = addPart(records, visit, line, { name, attributes: { width_mm, height_mm, sided } });
        return back
          ? [
              { page, part, side: "a" },
              { page: back, part, side: "b" },
            ]
          : [{ page, part }];
      });
      // Plans go part by part, not page by page: 4 pages as fronts then backs pair 1 with 3 and 2
      // with 4, so the slots come as 1, 3, 2, 4 before sorting.
      records.patch(storedFiles, fileId, { slots: slots.sort((one, other) => one.page - other.page) });
      // A mixed plan leaves the line's own setting alone, since each part has its own `sided`.
      if (how.sided === "double") printBothSides(records, visit, itemId);
    });
  },

  "artworkFiles:setFrontAndBack": ({ itemId, fileId, order, backFirst }, visit) =>
    setPages(fileId, visit, (_file, records) => {
      printBothSides(records, visit, itemId);
      // A line without parts counts as one piece. With the back first, page 1 becomes side "b" and
      // page 2 side "a".
      return sidedSlots(pagedLine(getLine(records, itemId), records), order, backFirst);
    }),

  "artworkFiles:setLinePage": ({ fileId, page }, visit) => setPages(fileId, visit, () => [{ page }]),

  "artworkFiles:dismissPagesHint": ({ fileId }, visit) => {
    refuseUnlessAddsFiles(visit);
    // This silences the hint and no more: slots stay unsaid, so the pages still get whatever
    // layout fits.
    visit.quietly(({ patch }) => patch(storedFiles, fileId, { isLeftAsIs: true }));
  },
} satisfies Partial<Answers<typeof artworkFilesCalls>>;

function setPages(
  fileId: string,
  visit: Visit,
  slotsFor: (file: KeptFile, records: Writer) => KeptFile["slots"],
): void {
  // Comes before the file is read or anything is changed. `slotsFor` then runs inside the change,
  // so that it can work from the records there and write to them too.
  refuseUnlessAddsFiles(visit);
  const file = visit.get(storedFiles, fileId);
  visit.change(
    { entityId: file.entityId, summary: `Said what the pages of ${file.name} are`, kind: "files" },
    (records) => records.patch(storedFiles, fileId, { slots: slotsFor(file, records) }),
  );
}

type HowToPart = Omit<ArgsOf<"artworkFiles:makePartsFromPages">, "itemId" | "fileId">;

function plannedParts(line: StoredLine, { pages = 1 }: KeptFile, { sided, order, pieces }: HowToPart): PlannedPart[] {
  const { width_mm, height_mm } = line.attributes ?? {};
  // A piece that was given no name takes the line's name and its place in the plan, so the second
  // of "Flyer" is "Flyer 2". The size is the line's own, or undefined.
  const part = (index: number, page: number, back?: number, name = `${line.name} ${index + 1}`): PlannedPart => ({
    page,
    back,
    name,
    width_mm,
    height_mm,
  });
  if (sided === "mixed")
    return (pieces ?? []).map(({ pages: [page, back], name }, index) => part(index, page, back, name));
  // Two pages make one part: 4 pages in turn give 1 with 2 and 3 with 4.
  if (sided === "double")
    return frontsAndBacks(pages / 2, order ?? "front_back").map(({ page, back }, index) => part(index, page, back));
  return Array.from({ length: pages }, (_, index) => part(index, index + 1));
}

/** The line and whatever of it is printed on one side now. */
function printBothSides(records: Writer, visit: Visit, lineId: string): void {
  setOnLine(records, visit.now, lineId, { sided: "double" });
  for (const { step } of allStepsOf(lineId, records))
    if (step.sided === "single") records.patch(steps, step._id, { sided: "double" });
}
