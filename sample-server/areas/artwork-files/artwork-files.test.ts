import type { StoredFile } from "../../../src/records/files";
import type { UploadIntent } from "../../../src/records/uploads";
import type { ArgsOf } from "../../../src/server-calls/all-calls";
import { answerCall, createSampleServer } from "../../server";
import { type StaffKey, staff } from "../orgs/staff";
import { roles } from "../orgs/tables";

const { store } = createSampleServer();

async function ask<T>(as: StaffKey, kind: string, path: string, args: object): Promise<T> {
  const person = store.find(staff, as);
  if (!person) throw new Error(`There is no ${as}.`);
  return (await answerCall({ kind, path, args }, store.visit(person))) as T;
}

async function add(as: StaffKey, file: Pick<ArgsOf<"artworkFiles:uploadIntent">, "role" | "itemId" | "entityId">) {
  const about = { name: "file.pdf", mimeType: "application/pdf" };
  const args = { ...about, ...file, size: 1 };
  const { fileId, key } = await ask<UploadIntent>(as, "mutation", "artworkFiles:uploadIntent", args);
  store.uploads.putWhole(key, new Uint8Array([1]));
  await ask(as, "mutation", "artworkFiles:commit", { fileId, key, ...about });
  return fileId;
}

test("a file put on a part of a line is one of the job's files", async () => {
  const _id = await add("office", { role: "source_artwork", itemId: "line-1042-2-1" });
  const { files } = await ask<{ files: StoredFile[] }>("office", "query", "artworkFiles:forEntity", {
    entityId: "job-1042",
  });
  expect(files).toContainEqual(expect.objectContaining({ _id, itemId: "line-1042-2-1" }));
});

test("a role may add print files alone", async () => {
  const entityId = "job-1042";
  const refusal = { status: 403 };
  await expect(add("installer", { role: "print_file", entityId })).rejects.toMatchObject(refusal);
  store.quietly(({ get, patch }) =>
    patch(roles, "install", { access: { ...get(roles, "install").access, addPrintFiles: true } }),
  );
  await add("installer", { role: "print_file", entityId });
  await expect(add("installer", { role: "source_artwork", entityId })).rejects.toMatchObject(refusal);
});

test("people take off their own photos, and nobody else's", async () => {
  const [own, other] = [
    await add("installer", { role: "site_photo", entityId: "job-1042" }),
    await add("office", { role: "site_photo", entityId: "job-1042" }),
  ];
  await ask("installer", "mutation", "artworkFiles:remove", { fileId: own });
  const removal = ask("installer", "mutation", "artworkFiles:remove", { fileId: other });
  await expect(removal).rejects.toMatchObject({ status: 403 });
});
