/*
 * Serves the files of the drive: a call gives a file's name and type, and the GET address gives
 * its content or a view of it. The address tries mailed papers first and then fileAt, which both
 * answers share and which throws where there is nothing to show. Content is what was uploaded,
 * else a sample made for the file.
 */
import type { driveCalls } from "../../../src/server-calls/drive";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { storedFiles } from "../artwork-files/tables";
import { filedFiles } from "../files/tables";
import { certificateFiles } from "../venue-site/certificates";
import { sampleContent, viewOf } from "./file-views";
import { mailedPaper, viewOfPaper } from "./mailed-papers";

export const driveAnswers: Answers<typeof driveCalls> = {
  "drive:get": ({ fileId }, visit) => {
    const { name, mimeType } = fileAt(fileId, visit);
    return { name, mimeType };
  },

  /** The files that the business keeps, and those filed on its jobs, by their ids. */
  "GET /api/drive/:file": (visit, request, id = "") => {
    const { searchParams } = new URL(request.url);
    // This has to come before fileAt, which throws for an id that it doesn't know.
    const paper = mailedPaper(id, visit);
    if (paper) return viewOfPaper(paper, searchParams);
    const file = fileAt(id, visit);
    return viewOf(file, visit.uploads.find(id) ?? sampleContent(file), searchParams);
  },
};

function fileAt(id: string, visit: Visit) {
  const uploaded = visit.uploads.find(id);
  const kept = visit.see(storedFiles, id);
  const filed = visit.see(filedFiles, id);
  const ofCertificate = visit.see(certificateFiles, id);
  // A chat's file is kept on no record.
  const inChat =
    uploaded && !uploaded.file.entityId && !uploaded.file.certificateId ? { _id: id, ...uploaded.file } : undefined;
  const file = kept ?? filed ?? ofCertificate ?? inChat;
  // A role without job files gets this answer for any id that wasn't found, whether the file is
  // hidden or gone.
  if (!file && !visit.role.jobFiles) throw new Refusal(403, "Your role doesn't see this file.");
  // A record alone isn't enough: a kept file without bytes and a filed one that is archived count
  // as gone.
  if (!file || (kept && !kept.hasBytes) || filed?.archived) throw new Refusal(404, "This file isn't here any more.");
  return file;
}
