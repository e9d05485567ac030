import { documentPicker } from "@/testing/phone/document-picker";
import { lentFiles, mostBytesRead, phoneFiles, room } from "@/testing/phone/file-system";
import { photoPacking } from "@/testing/phone/image-manipulator";
import { photoPicker } from "@/testing/phone/image-picker";
import { isKeptAwake } from "@/testing/phone/keep-awake";
import { sampleBusiness } from "@/testing/sample-business";
import { PhoneSaidNo } from "../phone-permissions";
import { pickFrom } from "./pick-files";
import { uploadAsset, uploadCertificatePhoto, uploadChatPhoto } from "./upload";

const MIB = 1024 ** 2;
const DIDNT_UPLOAD = "The file didn't upload. Check your signal and try again.";
const toJob = { role: "site_photo", entityId: "job-1042" } as const;

const business = sampleBusiness();
beforeEach(() => business.signIn("office"));

/** A file on the phone in which no two places look alike. */
function fileOf(size: number) {
  const bytes = Buffer.alloc(size);
  for (let index = 0; index + 4 <= size; index += 4) bytes.writeUInt32LE(Math.imul(index + 1, 2654435761) >>> 0, index);
  phoneFiles.set("file:///cache/picked", bytes.toString("latin1"));
  return { bytes, file: { uri: "file:///cache/picked", fileName: "Roof.jpg", fileSize: size, width: 0, height: 0 } };
}

/** Lets the waits between two tries pass until the work has ended. */
async function whileTimePasses<T>(work: Promise<T>): Promise<T> {
  let isOver = false;
  const end = () => {
    isOver = true;
  };
  work.then(end, end);
  while (!isOver) await jest.advanceTimersByTimeAsync(1_000);
  return work;
}

const kept = (fileId: string) => Buffer.from(business.server.store.uploads.find(fileId)?.bytes ?? []);

it("brings 20 MiB over a connection that breaks again and again, one piece in memory at a time", async () => {
  const { file, bytes } = fileOf(20 * MIB);
  mostBytesRead.atOnce = 0;
  // The connection is bad from the first bytes to the last.
  const onProgress = (part: number) => {
    if (part === 1) business.faults.set();
    else if (!business.faults.settings.fail)
      business.faults.set({ fail: ["drop before saving", 503, "drop after saving"], every: 3 });
  };
  const fileId = await whileTimePasses(uploadAsset(file, toJob, { onProgress }));

  expect(kept(fileId).equals(bytes)).toBe(true);
  expect(mostBytesRead.atOnce).toBe(8 * MIB);
  expect([...phoneFiles.keys()].filter((uri) => uri.includes("zovri-piece"))).toEqual([]);
  // Only the pieces that broke went again.
  const exchange = business.sentTo("/api/uploads/pieces").map((body) => JSON.parse(String(body)));
  expect(exchange.filter(({ action }) => action === "start")).toHaveLength(1);
  expect(exchange.flatMap(({ pieces = [] }) => pieces)).toEqual([1, 2, 2, 3, 3]);
});

it("sends no piece that a full phone has cut off, and keeps the display on as long as it tries", async () => {
  const upload = uploadAsset(fileOf(9 * MIB).file, toJob);
  upload.catch(() => {});
  room.left = 5 * MIB;
  await jest.advanceTimersByTimeAsync(1_000);
  expect(isKeptAwake()).toBe(true);
  await expect(whileTimePasses(upload)).rejects.toThrow(DIDNT_UPLOAD);
  room.left = Number.POSITIVE_INFINITY;
  expect([business.calls("artworkFiles:commit"), isKeptAwake()]).toEqual([[], false]);
});

it("goes whole where pieces would be empty and never come to an end", async () => {
  const server = globalThis.fetch;
  globalThis.fetch = async (address, request) => {
    const answer = await (await server(address, request)).text();
    return new Response(answer.replace(/"pieceBytes":\d+/, '"pieceBytes":0'));
  };
  const { file, bytes } = fileOf(9 * MIB);
  const fileId = await whileTimePasses(uploadAsset(file, toJob));
  expect(kept(fileId).equals(bytes)).toBe(true);
});

it("gives up after the fifth try of a piece", async () => {
  const { file } = fileOf(9 * MIB);
  const onProgress = () => business.faults.set({ fail: "drop before saving", paths: ["/api/uploads/pieces"] });
  await expect(whileTimePasses(uploadAsset(file, toJob, { onProgress }))).rejects.toThrow(DIDNT_UPLOAD);
  expect(business.calls("artworkFiles:commit")).toEqual([]);
});

it("doesn't take a lost answer for a lost photo", async () => {
  business.faults.set({ fail: "drop after saving", paths: ["artworkFiles:commit"] });
  const fileId = await whileTimePasses(uploadAsset(fileOf(1_000).file, toJob));
  expect(kept(fileId)).toHaveLength(1_000);
});

it("doesn't say that a photo may be there of which the server has heard at most", async () => {
  business.faults.set({ fail: "drop after saving", paths: ["artworkFiles:uploadIntent"] });
  const upload = whileTimePasses(uploadAsset(fileOf(1_000).file, toJob));
  await expect(upload).rejects.toMatchObject({ message: expect.stringContaining("Can't reach Zovri") });
  await expect(upload).rejects.not.toMatchObject({ mayHaveSaved: true });
});

it("doesn't send a photo twice when the signal was gone for a while after it had arrived", async () => {
  business.faults.set({ fail: "drop after saving", paths: ["artworkFiles:commit", "artworkFiles:forEntity"] });
  const { file } = fileOf(1_000);
  let earlierId: string | undefined;
  const onLastStep = (fileId: string) => {
    earlierId = fileId;
  };
  const again = () => whileTimePasses(uploadAsset(file, toJob, { earlierId, onLastStep }));
  await expect(again()).rejects.toMatchObject({ mayHaveSaved: true });
  await expect(again()).rejects.toThrow("Can't reach Zovri");
  business.faults.set();
  expect(kept(await again())).toHaveLength(1_000);
  expect(business.calls("artworkFiles:uploadIntent")).toHaveLength(1);
});

it("doesn't take a Wi-Fi's sign-in page for the end of an upload", async () => {
  const server = globalThis.fetch;
  let pages = 0;
  globalThis.fetch = async (address, request) => {
    if (pages > 0 || !String(request?.body).includes('"finish"')) return server(address, request);
    pages += 1;
    return new Response("<html>Welcome to our hotel</html>");
  };
  const { file, bytes } = fileOf(9 * MIB);
  const fileId = await whileTimePasses(uploadAsset(file, toJob));
  expect(kept(fileId).equals(bytes)).toBe(true);
});

it.each([
  ["a connection gone silent before the first byte", { fail: "silence", paths: ["artworkFiles:uploadIntent"] }],
  ["a connection gone silent between the pieces", { fail: "silence", paths: ["/api/uploads/pieces"] }],
  ["a wait for the next try", { fail: 503, paths: ["/api/uploads/pieces"], every: 2 }],
] as const)("stops at once in %s", async (_where, { paths, ...faults }) => {
  business.faults.set({ ...faults, paths: [...paths] });
  const stopper = new AbortController();
  const upload = uploadAsset(fileOf(9 * MIB).file, toJob, { signal: stopper.signal });
  upload.catch(() => {});
  await jest.advanceTimersByTimeAsync(500);
  stopper.abort();
  // The clock stands still from here on.
  await expect(upload).rejects.toThrow("stopped");
  expect(business.calls("artworkFiles:commit")).toEqual([]);
});

it("stops photos of certificates and of chats, too", async () => {
  await business.signIn("printer");
  business.faults.set({ fail: "silence", paths: ["/api/uploads/pieces"] });
  const stopper = new AbortController();
  const { file } = fileOf(9 * MIB);
  const ends = Promise.allSettled([
    uploadCertificatePhoto(file, "induction-mei", stopper),
    uploadChatPhoto(file, stopper),
  ]);
  await jest.advanceTimersByTimeAsync(500);
  stopper.abort();
  const stopped = { reason: new Error("The upload was stopped.") };
  expect(await ends).toMatchObject([stopped, stopped]);
});

it("stops at once while a piece is on its way", async () => {
  const stopper = new AbortController();
  const upload = uploadAsset(fileOf(20 * MIB).file, toJob, {
    onProgress: () => stopper.abort(),
    signal: stopper.signal,
  });
  await expect(upload).rejects.toThrow("stopped");
  expect(business.calls("artworkFiles:commit")).toEqual([]);
});

it("sends a small file whole, and nothing of one that is too large", async () => {
  const { file, bytes } = fileOf(1_000);
  const sent = await whileTimePasses(uploadChatPhoto(file));
  expect(sent).toMatchObject({ name: "Roof.jpg", mimeType: "image/jpeg" });
  expect(sent.url).toBe(`/api/drive/${sent.fileId}`);
  expect(kept(sent.fileId).equals(bytes)).toBe(true);

  const tooLarge = { ...file, fileSize: 10 * 1024 * MIB + 1 };
  await expect(uploadAsset(tooLarge, toJob)).rejects.toThrow(
    "That file is 10.0 GB, over the 10 GB a single file can be.",
  );
  expect(business.calls("artworkFiles:uploadIntent")).toEqual([]);
});

it("packs a photo just before it goes up, and leaves pictures of other kinds as they are", async () => {
  const { bytes, file } = fileOf(12 * MIB);
  const send = async (source: "library" | "files") => {
    const [picked = file] = await pickFrom(source);
    expect(picked.fileSize).toBe(12 * MIB);
    return kept(await whileTimePasses(uploadAsset(picked, toJob)));
  };
  const exif = { DateTimeOriginal: "2026:12:25 09:30:00" };
  photoPicker.picks = [{ ...file, fileName: "IMG_2231.HEIC", mimeType: "image/heic", fileSize: 9 * MIB, exif }];
  const packed = await send("library");
  expect(packed.subarray(-bytes.length - 2, -2).equals(bytes)).toBe(true);
  expect(timeIn(packed)).toBe("2026:12:25 09:30:00");
  expect([...phoneFiles.keys()]).toEqual([file.uri]);

  photoPicker.picks = [{ ...file, fileName: "Logo.png", mimeType: "image/png" }];
  expect((await send("library")).equals(bytes)).toBe(true);
  lentFiles.set("content:///print", { content: bytes.toString("latin1") });
  documentPicker.picks = [{ uri: "content:///print", name: "Print.jpg", mimeType: "image/jpeg", lastModified: 0 }];
  expect((await send("files")).equals(bytes)).toBe(true);
  expect(business.calls("artworkFiles:uploadIntent")).toEqual([
    { ...toJob, name: "IMG_2231.jpg", mimeType: "image/jpeg", size: packed.length },
    { ...toJob, name: "Logo.png", mimeType: "image/png", size: bytes.length },
    { ...toJob, name: "Print.jpg", mimeType: "image/jpeg", size: bytes.length },
  ]);
});

/** The time that a reader of cameras' tags finds, one list after another. */
function timeIn(jpeg: Buffer): string {
  const tags = jpeg.subarray(12, 4 + jpeg.readUInt16BE(4));
  const valueAt = (tag: number, list: number) => {
    expect([tags.readUInt16BE(list), tags.readUInt16BE(list + 2)]).toEqual([1, tag]);
    return tags.readUInt32BE(list + 10);
  };
  const time = valueAt(0x9003, valueAt(0x8769, tags.readUInt32BE(4)));
  return tags.toString("latin1", time, tags.indexOf(0, time));
}

it("sends no photo of which a full phone has packed the beginning alone", async () => {
  const photo = { ...fileOf(100).file, isWhole: true };
  room.left = 50;
  await expect(uploadAsset(photo, toJob)).rejects.toThrow("This phone couldn't get that photo ready.");
  room.left = Number.POSITIVE_INFINITY;
  expect([[...phoneFiles.keys()], business.calls("artworkFiles:uploadIntent")]).toEqual([[photo.uri], []]);
});

it("packs one photo at a time, also behind one that can't be packed", async () => {
  photoPacking.mostOpen = 0;
  const uploads = ["", "a", "b", "c"].map((content) => {
    const uri = `file:///cache/photo-${content}`;
    phoneFiles.set(uri, content);
    return uploadAsset({ uri, isWhole: true, width: 4, height: 3 }, toJob);
  });
  const ends = await whileTimePasses(Promise.allSettled(uploads));
  expect(ends.map(({ status }) => status)).toEqual(["rejected", ...Array(3).fill("fulfilled")]);
  expect(photoPacking.mostOpen).toBe(1);
});

it("sends where a site photo was taken, with that photo alone", async () => {
  const { file } = fileOf(100);
  const capture = Promise.resolve({ lat: -33.9, lng: 151.2, from: "exif" as const });
  await whileTimePasses(uploadAsset(file, toJob, { capture }));
  await whileTimePasses(uploadAsset(file, { ...toJob, role: "loading_dock" }, { capture }));
  expect(business.calls("artworkFiles:commit").map(({ capture }) => capture)).toEqual([await capture, undefined]);

  photoPicker.isAllowed = false;
  await expect(pickFrom("camera")).rejects.toBeInstanceOf(PhoneSaidNo);
});
