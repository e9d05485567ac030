/*
 * Records the answers given for customers on proofs, and settles files that may be on the wrong
 * line. Both answers go through `answerProof`, which saves what changed, brings the line's steps
 * up to date and then passes on the news. The ways of settling a doubt share `settle`, which
 * clears the doubt in the same change that moves the file or makes a part for it.
 */
import { roleAccess } from "../../../src/records/role-pages";
import type { artworkFilesCalls } from "../../../src/server-calls/artwork-files";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit, Writer } from "../../engine/store";
import { addPart } from "../lines/adding";
import { getLine } from "../lines/job-lines";
import { tellAnswer } from "../notifications/customer-answers";
import { mayReleaseProofs } from "../print-jobs/proofs";
import { landArtwork } from "./landing";
import { isAlsoOn } from "./line-files";
import { approved, followProofs, sentBack, takeOffMadeFrom, wholeLine } from "./proof-states";
import type { KeptFile } from "./rows";
import { storedFiles } from "./tables";

/** What the customer says of proofs, and where a doubtful file goes. */
export const proofCalls = {
  "artworkFiles:approve": ({ fileId, pages }, visit) =>
    answerProof(fileId, pages, APPROVED, visit, (file, records) => approved(file, pages, records, visit)),

  "artworkFiles:requestChanges": ({ fileId, pages, note }, visit) =>
    answerProof(fileId, pages, SENT_BACK, visit, (file, records) =>
      sentBack(file, pages, note ?? undefined, records, visit),
    ),

  "artworkFiles:resolveCheck": ({ fileId, answer, itemId }, visit) => {
    refuseUnlessAddsFiles(visit);
    const file = visit.get(storedFiles, fileId);
    // Two people may have the same question open. The second answer stops here instead of moving
    // the file again.
    if (!file.doubt || !file.itemId) throw new Refusal(422, "Somebody has settled this already.");
    const from = file.itemId;
    // A line picked by the caller goes before the suggested one.
    const to = itemId ?? file.doubt.suggestedId;
    // Clearing the doubt is all there is to do, hence the empty work.
    if (answer === "keep") return settle(file, "Kept", visit, () => {});
    if (answer === "keep_part")
      return settle(file, "Made a part for", visit, (records) => {
        // The file may be on a part already; the new part then goes on the line above it, not
        // under that part.
        const line = wholeLine(records, from);
        // Only the last ending is cut off: "Front.v2.pdf" makes a part called "Front.v2".
        const part = addPart(records, visit, line, { name: file.name.replace(/\.\w+$/, "") });
        records.patch(storedFiles, fileId, { itemId: part._id });
      });
    // Checked this late because neither way of keeping the file needs another line.
    if (!to) throw new Refusal(422, "Say which line it is for.");
    const { name } = getLine(visit, to);
    return settle(file, `Moved to ${name}:`, visit, (records) => {
      // Where the other line has a file of that name already, this one is removed so that the line
      // doesn't get it twice.
      if (isAlsoOn(to, file.name, records)) records.remove(storedFiles, fileId);
      else records.patch(storedFiles, fileId, { itemId: to });
      // Unapproved proofs made from this file go before the artwork lands on its line; approved
      // ones stay.
      takeOffMadeFrom(records, visit, file);
      landArtwork(to, visit, records);
    });
  },
} satisfies Partial<Answers<typeof artworkFilesCalls>>;

/** "page 3 of ", "pages 3 and 4 of ", or nothing for the whole file. */
const pagesIn = (pages: readonly number[] = []): string =>
  pages.length ? `page${pages.length > 1 ? "s" : ""} ${pages.join(" and ")} of ` : "";

/**
 * `noted` opens the summary of the change and `told` the message: "Approved page 2 of Flyer.pdf"
 * and "approved page 2 of Flyer.pdf".
 */
const APPROVED = { kind: "proof.approved", noted: "Approved", told: "approved" } as const;
const SENT_BACK = { kind: "proof.changes", noted: "Asked for changes to", told: "wants changes to" } as const;

function answerProof(
  fileId: string,
  pages: readonly number[] | undefined,
  { kind, noted, told }: typeof APPROVED | typeof SENT_BACK,
  visit: Visit,
  answer: (file: KeptFile, records: Writer) => Partial<KeptFile>,
): void {
  if (!mayReleaseProofs(visit)) throw new Refusal(403, "Production, an admin or the owner answers for the customer.");
  const file = visit.get(storedFiles, fileId);
  const { itemId, entityId } = file;
  const which = `${pagesIn(pages)}${file.name}`;
  const isNews = visit.change({ entityId, summary: `${noted} ${which}`, kind: "status" }, (records) => {
    // An empty result means that this was said before, such as approving an approved file. Nothing
    // is patched then, and nobody is told a second time.
    const members = answer(file, records);
    records.patch(storedFiles, fileId, members);
    // Has to follow the patch, because it works out the state of the line from the proofs as they
    // are in the records.
    if (itemId) followProofs(records, visit, itemId);
    return Object.keys(members).length > 0;
  });
  if (isNews) tellAnswer(entityId, kind, `${told} ${which}`, visit);
}

function settle({ _id, name, entityId }: KeptFile, what: string, visit: Visit, work: (records: Writer) => void): void {
  visit.change({ entityId, summary: `${what} ${name}`, kind: "files" }, (records) => {
    // Done before the work, which may remove this very file.
    records.patch(storedFiles, _id, { doubt: undefined });
    work(records);
  });
}

/**
 * Throws instead of returning an answer, so callers run it before they change anything.
 */
export function refuseUnlessAddsFiles({ role }: Visit): void {
  if (!roleAccess(role).addFiles) throw new Refusal(403, "Ask the office to sort this file out.");
}
