import type { ChatFile, UploadIntent } from "@/records/uploads";
import { answers, mutation, number, text } from "./call";

/** Files that go with a message to the assistant. */
export const assistantFilesCalls = {
  "assistantFiles:uploadIntent": mutation({ name: text, mimeType: text, size: number }, answers<UploadIntent>()),
  "assistantFiles:commit": mutation({ fileId: text, key: text }, answers<ChatFile>()),
};
