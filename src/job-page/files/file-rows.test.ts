import { fileFacts, fileKind, fileRows, ownPageOf } from "./file-rows";

const NOW = new Date(2025, 2, 6, 12).getTime();

test.each([
  ["IMG_1.HEIC", undefined, "Picture"],
  ["scan", "image/tiff", "Picture"],
  ["logo.svg", undefined, "Artwork file"],
  ["plan.pdf", "application/octet-stream", "PDF"],
  ["letter", "application/vnd.openxmlformats-officedocument.wordprocessingml.document", "Word document"],
  ["seats", "application/vnd.openxmlformats-officedocument.spreadsheetml.sheet", "Spreadsheet"],
  ["stage.v2.DWG", undefined, "Drawing"],
  ["clip", "video/mp4", "Video"],
  ["logos.zip", undefined, "ZIP"],
  ["README", undefined, "File"],
])("%s (%s) is a %s", (name, mimeType, words) => {
  expect(fileKind(name, mimeType).words).toBe(words);
});

test("files from everywhere stand newest first, and those without a date last", () => {
  const own = [
    { _id: "undated", name: "Undated" },
    { _id: "offer", name: "Offer.pdf", role: "proposal" as const, createdAt: NOW - 86_400_000 },
  ];
  const rows = fileRows(own, [{ _id: "permit", name: "Permit.pdf", _creationTime: NOW }]);
  expect(rows.map((row) => [row.id, fileFacts(row, NOW)])).toEqual([
    ["permit", "PDF · Thu 6 Mar"],
    ["offer", "Client's proposal · Wed 5 Mar"],
    ["undated", "File"],
  ]);
});

const DOCUMENT = "application/vnd.google-apps.document";

test.each([
  ["HTTPS://docs.example/1", DOCUMENT, "HTTPS://docs.example/1"],
  ["http://docs.example/1", DOCUMENT, "http://docs.example/1"],
  ["https://docs.example/1", "application/pdf", undefined],
  ["tel:1900123456", DOCUMENT, undefined],
  ["javascript:alert(1)//https://", DOCUMENT, undefined],
  [undefined, DOCUMENT, undefined],
])("the web page %s of a %s", (webUrl, mimeType, page) => {
  expect(ownPageOf({ _id: "1", name: "Plan", mimeType, webUrl })).toBe(page);
});
