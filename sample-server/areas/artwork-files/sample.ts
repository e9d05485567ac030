/*
 * Gathers the stored files that the sample starts with into one list. Most of the rows for
 * job-1042 are written out, job-1043 gets its files from a list of names, and job-1044 gets one of
 * each kind. Proofs and photos come from their own modules, which get the same `business`, so
 * their times are counted by the same `at`. The beginnings of the ids, such as `stored-`, `proof-`
 * and `photo-`, keep the groups apart.
 */
import { once } from "../../engine/business";
import type { KeptFile } from "./rows";
import { samplePhotos } from "./sample-photos";
import { sampleProofs } from "./sample-proofs";

/** What gathers on a large job. */
const FOR_THE_SUMMIT = [
  "Floor plan.dwg",
  "Fly-through of the stage.mp4",
  "Sponsor logos.zip",
  "Logo Kirra Solar.ai",
  "Running order.docx",
  "Seats.csv",
  "Stage wall, third version, with the two new sponsors and without the one who has left.pdf",
  "Dock 4.jpg",
  "Programme.indd",
  "README",
  "Stage wall, second version.pdf",
];

/** A file of each kind that the phone shows, under plain ids. */
const ONE_OF_EACH: (Pick<KeptFile, "_id" | "name"> & Partial<KeptFile>)[] = [
  ...[1, 2, 5, 12, 200].map((pages) => ({
    _id: `drawing-${pages}`,
    name: pages === 1 ? "Beach sign.pdf" : `Beach signs, ${pages} pages.pdf`,
    mimeType: "application/pdf",
    pages,
  })),
  { _id: "artboards", name: "Patrol flags.ai", pages: 4 },
  { _id: "letter", name: "What the club wants.docx" },
  { _id: "workbook", name: "Flags and prices.xlsx" },
  { _id: "seats", name: "Guests of the opening.csv" },
  { _id: "mail-file", name: "Colours of the flags.eml", mimeType: "message/rfc822" },
  { _id: "notes", name: "Measured on site.txt", mimeType: "text/plain" },
  { _id: "film", name: "Drive past the beach.mp4", mimeType: "video/mp4" },
  { _id: "sound", name: "Call with Beatrix.m4a" },
];

/** Files kept on jobs and their lines. */
export const sampleStoredFiles = once((business): KeptFile[] => {
  // The whole `business` is needed further down too, as `sampleProofs` reads more of it than `at`.
  const { at } = business;
  // Spread into each row written out below, which then adds its own id, name and time. A row
  // without a role, such as the measures or the mail, is an ordinary file of the job.
  const onShopfront = { entityId: "job-1042", hasBytes: true };
  // The logo on line-1042-1 has no `version`, which counts as 1. The same name comes in by e-mail
  // as well, so placing that one makes version 2, and a test relies on it: keep its name, role and
  // line as they are. The summit files each have one page more and are a day older than the one
  // before: the first has 1 page and is a day old, the eleventh has 11 and is eleven days old. In
  // the last group the fixed fields come after the spread, so they win over what a file says
  // itself.
  return [
    {
      ...onShopfront,
      _id: "stored-street",
      name: "IMG_2231.HEIC",
      mimeType: "image/heic",
      role: "site_photo",
      createdAt: at(-16, "13:42"),
      uploadedBy: "user:installer",
      hasPreview: true,
      previewAt: at(-16, "13:43"),
      lineItem: { _id: "line-1042-1", name: "Fascia sign" },
    },
    {
      ...onShopfront,
      _id: "stored-door",
      name: "Door and awning.jpg",
      mimeType: "image/jpeg",
      role: "site_photo",
      createdAt: at(-16, "13:45"),
      uploadedBy: "user:installer",
    },
    {
      ...onShopfront,
      _id: "stored-window",
      name: "Window left.jpg",
      mimeType: "image/jpeg",
      role: "completed_photo",
      createdAt: at(-1, "15:20"),
      uploadedBy: "user:office",
    },
    {
      ...onShopfront,
      _id: "stored-induction",
      name: "Site induction and ladder permit for Marrickville Road, valid until the end of the month.pdf",
      mimeType: "application/pdf",
      role: "install_doc",
      pages: 2,
      createdAt: at(-4, "09:10"),
    },
    {
      ...onShopfront,
      _id: "stored-dock",
      name: "Petersham Road loading zone.png",
      mimeType: "image/png",
      role: "loading_dock",
      createdAt: at(-4, "09:12"),
    },
    {
      ...onShopfront,
      _id: "stored-proposal",
      name: "Brightwater fit-out proposal.pdf",
      mimeType: "application/pdf",
      role: "proposal",
      pages: 3,
      createdAt: at(-20, "10:30"),
    },
    { ...onShopfront, _id: "stored-measures", name: "Measures", createdAt: at(-15, "08:05") },
    {
      ...onShopfront,
      _id: "stored-mail",
      name: "Colour of the awning.eml",
      mimeType: "message/rfc822",
      createdAt: at(-17, "16:20"),
    },
    {
      ...onShopfront,
      _id: "stored-logo",
      name: "brightwater-logo.ai",
      role: "source_artwork",
      itemId: "line-1042-1",
      createdAt: at(-18, "11:00"),
    },
    ...FOR_THE_SUMMIT.map((name, index) => ({
      _id: `stored-summit-${index + 1}`,
      entityId: "job-1043",
      name,
      hasBytes: true,
      pages: 1 + index,
      createdAt: at(-1 - index, "11:40"),
    })),
    ...sampleProofs(business),
    ...samplePhotos(business),
    ...ONE_OF_EACH.map((file) => ({ ...file, entityId: "job-1044", hasBytes: true, createdAt: at(-6, "10:15") })),
  ];
});
