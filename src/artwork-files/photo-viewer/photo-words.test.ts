import type { StoredFile } from "@/records/files";
import { photoWords } from "./photo-words";

const onJob = { ofJob: true, namesJob: false, namesProduct: false };
const inGallery = { ofJob: false, namesJob: true, namesProduct: true };
const lineItem = { _id: "l", name: "Fascia" };
const job = { _id: "j", code: "J12", name: "Shopfront" };
const product = { _id: "p", name: "Banner" };

test.each<[string, Partial<StoredFile>, typeof onJob, string[]]>([
  ["a site photo with its line", { role: "site_photo", lineItem }, onJob, ["Site photo", "Shows: Fascia"]],
  ["one without", { role: "completed_photo" }, onJob, ["Finished install", "Not matched to an item yet"]],
  [
    "the same in the gallery",
    { role: "completed_photo", job, product },
    inGallery,
    ["Finished install", "J12 · Shopfront"],
  ],
  [
    "a product's picture",
    { role: "product_picture", product, description: "Red" },
    inGallery,
    ["Product", "Banner", "Red"],
  ],
  [
    "one whose line and job have no names",
    { role: "site_photo", lineItem: { _id: "l" }, job: { _id: "j" } } as Partial<StoredFile>,
    inGallery,
    ["Site photo", "Shows: an item without a name"],
  ],
  ["a photo of a venue", { role: "venue_photo", lineItem }, onJob, [""]],
])("under %s", (_what, photo, around, words) => {
  const { kind, lines } = photoWords({ _id: "f", name: "f.jpg", ...photo }, around, 0);
  expect([kind, ...lines]).toEqual(words);
});
