import { viewKind } from "./view-kind";

test.each<[string, string | undefined, string]>([
  ["Plan.PDF", undefined, "drawing"],
  ["photo.pdf", "image/jpeg", "drawing"],
  ["scan.heic", undefined, "picture"],
  ["mail.eml", undefined, "email"],
  ["prices.xlsx", undefined, "document"],
  ["quote", undefined, "other"],
  ["quote", "image/x-eps", "drawing"],
  ["quote", "IMAGE/PNG", "picture"],
  ["quote", "text/plain; charset=utf-8", "text"],
  ["quote", "text/csv", "document"],
  ["quote", "application/vnd.openxmlformats-officedocument.wordprocessingml.document", "document"],
  ["quote", "application/vnd.ms-outlook", "email"],
  ["job.constructor", "video/mp4", "video"],
  ["archive.zip", "application/zip", "other"],
])("%s of the type %s needs the viewer for: %s", (name, type, kind) => {
  expect(viewKind(name, type)).toBe(kind);
});
