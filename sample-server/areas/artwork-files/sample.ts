import type { Business } from "../../engine/business";
import type { KeptFile } from "./rows";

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

/** Files kept on jobs and their lines. */
export const sampleStoredFiles = ({ at }: Business): KeptFile[] => {
  const onShopfront = { entityId: "job-1042", hasBytes: true };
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
    ...FOR_THE_SUMMIT.map((name, place) => ({
      _id: `stored-summit-${place + 1}`,
      entityId: "job-1043",
      name,
      hasBytes: true,
      pages: 1 + place,
      createdAt: at(-1 - place, "11:40"),
    })),
  ];
};
