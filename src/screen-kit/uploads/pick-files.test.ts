import { typeOf } from "./pick-files";

it.each([
  ["Quote.PDF", "application/octet-stream", "application/pdf"],
  ["Plan.DWG", undefined, "image/vnd.dwg"],
  ["Logo.jpg", "image/png", "image/png"],
  ["README", "", "application/octet-stream"],
])("takes %s of type %s for %s", (name, given, type) => {
  expect(typeOf(name, given)).toBe(type);
});
