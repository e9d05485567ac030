/*
 * Declares one query by `fileId`, whose answer may come without a `file`.
 */
import type { MailedFile } from "@/records/files";
import { answers, query, text } from "./call";

export const filesCalls = {
  "files:get": query({ fileId: text }, answers<{ file?: MailedFile }>()),
};
