import type { filesCalls } from "../../../src/server-calls/files";
import type { Answers } from "../../engine/answers";
import { filedFiles } from "./tables";

export const filesAnswers: Answers<typeof filesCalls> = {
  "files:get": ({ fileId }, { see }) => {
    const { _id, name, mimeType, webUrl, archived } = see(filedFiles, fileId) ?? {};
    return { file: _id && name ? { _id, name, mimeType, webUrl, archived } : null };
  },
};
