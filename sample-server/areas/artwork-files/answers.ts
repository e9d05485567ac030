import type { MyRole } from "../../../src/records/access";
import type { FileRole } from "../../../src/records/file-roles";
import { roleAccess } from "../../../src/records/role-pages";
import type { artworkFilesCalls } from "../../../src/server-calls/artwork-files";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import { activeLinesOf, entities, jobOf, liveLinesOf } from "../entities/tables";
import { keepCertificateFile } from "../venue-site/certificates";
import { storedFiles } from "./tables";

export const artworkFilesAnswers: Answers<typeof artworkFilesCalls> = {
  "artworkFiles:forEntity": ({ entityId }, { list, see }) => ({
    files: [...list(storedFiles, { entityId }), ...list(storedFiles, { itemId: entityId })].map(
      ({ entityId: _entityId, pages: _pages, lineItem, ...file }) => {
        // The line may have another name by now.
        const line = lineItem && see(entities, lineItem._id);
        return { ...file, lineItem: line && { _id: line._id, name: line.name } };
      },
    ),
  }),

  "artworkFiles:forProject": ({ projectId }, visit) => {
    const artworkOf = (itemId: string) => visit.list(storedFiles, { itemId, role: "source_artwork" });
    const lines = liveLinesOf(visit.get(entities, projectId)._id, visit);
    return {
      items: lines.map(({ _id }) => ({
        itemId: _id,
        sourceArtwork: artworkOf(_id),
        parts: liveLinesOf(_id, visit).map((part) => ({ sourceArtwork: artworkOf(part._id) })),
      })),
    };
  },

  "artworkFiles:uploadIntent": ({ size, entityId, itemId, ...file }, visit) => {
    if (!mayAdd(visit.role, file.role)) throw new Refusal(403, "Ask the office to add this file.");
    const keptOn = visit.get(entities, itemId ?? entityId ?? "");
    const about = { ...file, entityId: jobOf(keptOn, visit)._id, itemId, uploadedBy: `user:${visit.staff._id}` };
    return visit.uploads.announce(about, size, visit.origin);
  },

  "artworkFiles:commit": ({ fileId, key, name }, visit) => {
    const { entityId, certificateId, ...file } = visit.uploads.commit(fileId, key);
    if (certificateId) return keepCertificateFile(fileId, { ...file, certificateId }, visit);
    if (!entityId) return;
    visit.change({ entityId, summary: `Added ${name}`, kind: "files" }, ({ add }) =>
      add(storedFiles, { ...file, _id: fileId, entityId, hasBytes: true, createdAt: visit.now }),
    );
  },

  "artworkFiles:remove": ({ fileId }, visit) => {
    const file = visit.get(storedFiles, fileId);
    if (!roleAccess(visit.role).mayRemove(file)) throw new Refusal(403, "Ask the office to take this file off.");
    visit.change({ entityId: file.entityId, summary: `Removed ${file.name}`, kind: "files" }, ({ remove }) =>
      remove(storedFiles, fileId),
    );
  },

  "artworkFiles:photoLineChoices": ({ jobId }, visit) =>
    activeLinesOf(visit.get(entities, jobId)._id, visit).map(({ _id, name }) => ({ _id, name })),

  "artworkFiles:setPhotoLine": ({ fileId, itemId }, visit) => {
    const file = visit.get(storedFiles, fileId);
    const line = liveLinesOf(visit.get(entities, file.entityId)._id, visit).find(({ _id }) => _id === itemId);
    if (itemId !== null && !line) throw new Refusal(422, "That line isn't on the job any more.");
    const summary = `${file.name} shows ${line?.name ?? "no line in particular"}`;
    visit.change({ entityId: file.entityId, summary, kind: "files" }, ({ patch }) =>
      patch(storedFiles, fileId, { lineItem: line && { _id: line._id, name: line.name } }),
    );
  },
};

/** Photos of the site and of the finished install may come from anybody on the job. */
const FROM_EVERYBODY: FileRole[] = ["site_photo", "completed_photo"];

function mayAdd(role: MyRole, fileRole: FileRole): boolean {
  const { addFiles, addPrintFiles } = roleAccess(role);
  return FROM_EVERYBODY.includes(fileRole) || (fileRole === "print_file" ? addPrintFiles : addFiles);
}
