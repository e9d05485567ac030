/*
 * Tests that a file from a chat can be put on a job's line, and that the role's rules on adding
 * files hold there too. Each test gets its own server, with a chat about job-1043 and a one-byte
 * file that went through the upload store directly.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";
import type { StaffKey } from "../orgs/staff";

const itemId = "line-1043-3";

async function fileInChat(as: StaffKey) {
  const server = createSampleServer();
  const staff = askAs(as, server);
  const { conversationId } = await staff.save("chats:start", { entityId: "job-1043" });
  const { uploads } = server.store;
  const file = uploads.announce({ name: "Logo.pdf", mimeType: "application/pdf" }, 1, "https://zovri.example");
  uploads.putWhole(file.key, new Uint8Array([1]));
  uploads.commit(file.fileId, file.key);
  return { ...staff, file: { conversationId, fileId: file.fileId } };
}

test("a chat's file that is used as artwork moves its line on, until it is taken off again", async () => {
  const { read, save, file } = await fileInChat("owner");
  const phase = async () => (await read("entities:get", { entityId: itemId }))?.phase;
  const before = await phase();
  // Pins the phase at the start, so that the two comparisons below can't pass on a line that had
  // no artwork phase to leave.
  expect(before).toBe("artwork");
  // This id is the copy's, not that of the chat's file, and it is the copy that is removed below.
  const { fileId } = await save("chats:fileToLine", { ...file, itemId });
  expect(await phase()).not.toBe(before);
  await save("artworkFiles:remove", { fileId });
  expect(await phase()).toBe(before);
});

test("a chat is no way round for a role that adds no files to jobs", async () => {
  const { save, file } = await fileInChat("installer");
  const refusal = { status: 403, message: "Ask the office to add this file." };
  // The installer could start the chat, so it is the role that is refused here, by both calls in
  // the same words.
  await expect(save("chats:fileToLine", { ...file, itemId })).rejects.toMatchObject(refusal);
  await expect(save("chats:addFileToJob", { ...file, jobId: "job-1043" })).rejects.toMatchObject(refusal);
});
