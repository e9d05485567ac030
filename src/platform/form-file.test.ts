/*
 * Sends a form holding a picked file through the faked phone and compares name, type and content
 * with what went in.
 */
import { phoneFiles } from "@/testing/phone/file-system";
import type { PhoneForm } from "@/testing/phone/forms";
import { addFile } from "./form-file";

test("a picked file goes out in a form whole, with its name and type", async () => {
  phoneFiles.set("file:///cache/ImagePicker/1f3a.jpg", "\xff\xd8 a photo");
  const form = new FormData();
  addFile(form, "files", { uri: "file:///cache/ImagePicker/1f3a.jpg", fileName: "Door.jpg", mimeType: "image/jpeg" });

  const photo = (await (form as unknown as PhoneForm).sent()).get("files") as File;
  expect([photo.name, photo.type]).toEqual(["Door.jpg", "image/jpeg"]);
  // The first two bytes aren't valid UTF-8; latin1 turns each byte into one character, so a
  // changed byte would show.
  expect(Buffer.from(await photo.arrayBuffer()).toString("latin1")).toBe("\xff\xd8 a photo");
});
