/*
 * Answers the calls about files on jobs and lines, from asking to upload one to taking it off or
 * saying which line a photo shows. An upload takes two calls: the first checks the role and
 * announces the file with its job, the second commits the upload and keeps the file with what was
 * announced. Certificates share these calls but are kept and taken off by functions of their own.
 */
import { roleAccess } from "../../../src/records/role-pages";
import type { artworkFilesCalls } from "../../../src/server-calls/artwork-files";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import { entities, jobOf } from "../entities/tables";
import { activeLinesOf, linesOf } from "../lines/job-lines";
import { certificateFiles, keepCertificateFile, takeOffCertificate } from "../venue-site/certificates";
import { keepFile, refuseUnlessMayAdd } from "./keeping";
import { asStored, lineFilesCalls } from "./line-files";
import { pageCalls } from "./page-calls";
import { photoCalls } from "./photo-calls";
import { proofCalls } from "./proof-calls";
import { followProofs, takeOff, takeOffMadeFrom } from "./proof-states";
import { storedFiles } from "./tables";

export const artworkFilesAnswers: Answers<typeof artworkFilesCalls> = {
  ...lineFilesCalls,
  ...pageCalls,
  ...photoCalls,
  ...proofCalls,

  "artworkFiles:forEntity": ({ entityId }, { list, see }) => ({
    files: [...list(storedFiles, { entityId }), ...list(storedFiles, { itemId: entityId })].map(
      ({ lineItem, ...file }) => {
        // The line may have another name by now.
        const line = lineItem && see(entities, lineItem._id);
        // If the line isn't found, lineItem is left undefined in place of the stored copy.
        return { ...asStored(file), lineItem: line && { _id: line._id, name: line.name } };
      },
    ),
  }),

  "artworkFiles:uploadIntent": ({ size, entityId, itemId, ...file }, visit) => {
    refuseUnlessMayAdd(file.role, visit);
    // A line's id wins over the job's. jobOf then finds the job, so a file for a part of a line is
    // still kept under its job.
    const keptOn = visit.get(entities, itemId ?? entityId ?? "");
    const about = { ...file, entityId: jobOf(keptOn, visit)._id, itemId, uploadedBy: `user:${visit.staff._id}` };
    return visit.uploads.announce(about, size, visit.origin);
  },

  "artworkFiles:commit": ({ fileId, key }, visit) => {
    const { entityId, certificateId, ...file } = visit.uploads.commit(fileId, key);
    // A certificate is told by its certificateId and must turn off here, before keepFile would put
    // it among the job's files.
    if (certificateId) return keepCertificateFile(fileId, { ...file, certificateId }, visit);
    if (!entityId) return;
    keepFile({ ...file, _id: fileId, entityId }, visit);
  },

  "artworkFiles:remove": ({ fileId }, visit) => {
    if (visit.see(certificateFiles, fileId)) return takeOffCertificate(fileId, visit);
    const file = visit.get(storedFiles, fileId);
    if (!roleAccess(visit.role).mayRemove(file)) throw new Refusal(403, "Ask the office to take this file off.");
    visit.change({ entityId: file.entityId, summary: `Removed ${file.name}`, kind: "files" }, (records) => {
      takeOffMadeFrom(records, visit, file);
      takeOff(records, visit, file);
      // This comes after the file is off, so that the line's state is worked out from the proofs
      // that remain.
      if (file.itemId && file.role === "print_file") followProofs(records, visit, file.itemId);
    });
  },

  "artworkFiles:photoLineChoices": ({ jobId }, visit) =>
    activeLinesOf(visit.get(entities, jobId)._id, visit).map(({ _id, name }) => ({ _id, name })),

  "artworkFiles:setPhotoLine": ({ fileId, itemId }, visit) => {
    const file = visit.get(storedFiles, fileId);
    const line = linesOf(visit.get(entities, file.entityId)._id, visit).find(({ _id }) => _id === itemId);
    // Null is a valid choice and leaves the photo without a line; only an id that isn't among the
    // job's lines is refused.
    if (itemId !== null && !line) throw new Refusal(422, "That line isn't on the job any more.");
    const summary = `Marked ${file.name} as showing ${line?.name ?? "no line in particular"}`;
    visit.change({ entityId: file.entityId, summary, kind: "files" }, ({ patch }) =>
      patch(storedFiles, fileId, { lineItem: line && { _id: line._id, name: line.name } }),
    );
  },
};
