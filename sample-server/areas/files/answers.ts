/*
 * Finds a file by its id, first among the filed ones and then among the uploads. An upload that
 * belongs to an entity or a certificate isn't given out here; the answer then has an undefined
 * file, just as for an unknown id.
 */
import type { filesCalls } from "../../../src/server-calls/files";
import type { Answers } from "../../engine/answers";
import { filedFiles } from "./tables";

export const filesAnswers: Answers<typeof filesCalls> = {
  "files:get": ({ fileId }, { see, uploads }) => {
    const { _id, name, mimeType, webUrl, archived } = see(filedFiles, fileId) ?? {};
    if (_id && name) return { file: { _id, name, mimeType, webUrl, archived } };
    const uploaded = uploads.find(fileId)?.file;
    // A chat's file is kept on no record.
    const isOfChat = uploaded && !uploaded.entityId && !uploaded.certificateId;
    return { file: isOfChat ? { _id: fileId, name: uploaded.name, mimeType: uploaded.mimeType } : undefined };
  },
};
