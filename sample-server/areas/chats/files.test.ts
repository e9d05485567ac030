import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";
import { chats } from "./tables";

test("a chat's file that is used as artwork moves its line on, until it is taken off again", async () => {
  const server = createSampleServer();
  const { read, save } = askAs("owner", server);
  const { uploads } = server.store;
  const [chat] = server.store.list(chats, { ownerId: "owner" });
  const file = uploads.announce({ name: "Logo.pdf", mimeType: "application/pdf" }, 1, "https://zovri.example");
  uploads.putWhole(file.key, new Uint8Array([1]));
  uploads.commit(file.fileId, file.key);

  const itemId = "line-1043-3";
  const phase = async () => (await read("entities:get", { entityId: itemId }))?.phase;
  const before = await phase();
  expect(before).toBe("artwork");
  const { fileId } = await save("chats:fileToLine", { conversationId: chat?._id, fileId: file.fileId, itemId });
  expect(await phase()).not.toBe(before);
  await save("artworkFiles:remove", { fileId });
  expect(await phase()).toBe(before);
});
