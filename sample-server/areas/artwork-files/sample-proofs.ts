import type { Business } from "../../engine/business";
import type { KeptFile } from "./rows";

/** The artwork and print files of lines: proofs in every state, and files that somebody has to look at. */
export const sampleProofs = ({ at }: Business): KeptFile[] => {
  const pdf = { mimeType: "application/pdf", hasBytes: true };
  const artwork = { ...pdf, entityId: "job-1042", role: "source_artwork", createdAt: at(-24, "11:00") } as const;
  const proof = { ...pdf, entityId: "job-1042", role: "print_file", createdAt: at(-21, "14:10") } as const;
  return [
    { ...proof, _id: "proof-fascia", itemId: "line-1042-1", name: "Fascia sign, print file.pdf", version: 2 },
    {
      ...proof,
      _id: "proof-lightbox",
      itemId: "line-1042-2",
      name: "Lightbox, face and template for the letters.pdf",
      pages: 2,
      slots: [{ page: 1, part: "line-1042-2-2" }],
      approvedAt: at(-9, "09:20"),
    },
    { ...proof, _id: "proof-window", itemId: "line-1042-3", name: "Window vinyl.pdf", approvedAt: at(-8, "16:45") },
    {
      ...proof,
      _id: "proof-aframe",
      itemId: "line-1042-5",
      name: "A-frame, both sides.pdf",
      pages: 2,
      changesRequestedAt: at(-2, "10:05"),
      approvalNote: "The phone number is the old one. It ends in 20 now, on both sides.",
      answers: { 1: { changes: true, at: at(-2, "10:05") }, 2: { changes: true, at: at(-2, "10:05") } },
    },
    { ...artwork, _id: "artwork-wall", itemId: "line-1042-8", name: "Wave pattern for the long wall.ai", pages: 1 },
    {
      ...artwork,
      _id: "artwork-letters",
      itemId: "line-1042-8",
      name: "Letters, brushed brass.pdf",
      doubt: { words: "The file speaks of letters, and this line is a wall graphic.", suggestedId: "line-1042-9" },
    },
    {
      ...artwork,
      _id: "artwork-menu",
      itemId: "line-1042-8",
      name: "Menu in chalk.jpg",
      mimeType: "image/jpeg",
      doubt: { words: "The menu board has the same picture.", suggestedId: "line-1042-11" },
    },
    {
      ...artwork,
      _id: "artwork-menu-board",
      itemId: "line-1042-11",
      name: "Menu in chalk.jpg",
      mimeType: "image/jpeg",
    },
    { ...proof, _id: "proof-menu", itemId: "line-1042-11", name: "Menu board.pdf" },
    {
      ...artwork,
      _id: "artwork-neon",
      itemId: "line-1042-10",
      name: "Coffee first, sketch.png",
      mimeType: "image/png",
    },
    {
      ...proof,
      _id: "proof-neon",
      itemId: "line-1042-10",
      name: "Coffee first, traced from the sketch.pdf",
      madeFrom: "artwork-neon",
      isUnsure: true,
    },
    {
      ...proof,
      _id: "proof-gala",
      entityId: "job-1054",
      itemId: "line-1054-1",
      name: "Gala dinner, table numbers and both walls.pdf",
      pages: 6,
      slots: [{ page: 2 }, { page: 5 }],
      approvedAt: at(-3, "12:30"),
    },
    {
      ...artwork,
      _id: "artwork-banners",
      entityId: "job-1049",
      itemId: "line-1049-1",
      name: "Banners, all designs.pdf",
      pages: 12,
    },
  ];
};
