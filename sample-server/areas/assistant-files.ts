/*
 * Takes a file for the assistant in two steps: `uploadIntent` announces it with its size, then
 * `commit` finishes it by id and key and answers where to read it.
 */
import type { assistantFilesCalls } from "../../src/server-calls/assistant-files";
import type { Answers } from "../engine/answers";

export const assistantFilesAnswers: Answers<typeof assistantFilesCalls> = {
  "assistantFiles:uploadIntent": ({ size, ...file }, { uploads, origin }) => uploads.announce(file, size, origin),

  "assistantFiles:commit": ({ fileId, key }, { uploads }) => {
    const { name, mimeType } = uploads.commit(fileId, key);
    return { fileId, name, mimeType, url: `/api/drive/${fileId}` };
  },
};
