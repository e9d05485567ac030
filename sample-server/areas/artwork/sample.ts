/*
 * Makes up what customers have mailed, in two forms that share their ids: `attachedFiles` gives
 * each attachment as a file of its job, and `sampleIncoming` gives those that may be artwork,
 * together with the links. The `fileId` of an entry leads to the file of the same `_id`.
 */
import type { Business } from "../../engine/business";
import type { Incoming } from "./rows";

/** Files that came with customers' e-mails, by their jobs. */
const ATTACHED = {
  "job-1042": ["brightwater-logo.ai", "Acrylic face, in cream.pdf", "IMG_2290.HEIC"],
  "job-1049": [
    "Banner for the front gate.pdf",
    "02 cake stall, tombola and face painting (both sides, with the new colours that the children voted for).pdf",
    "Arrows to the car park.ai",
    "scan0017.pdf",
    "Stalls.zip",
    ...["Front gate.jpg", "IMG_4410.HEIC", "Oval from the library roof.jpg", "Fence.jpg", "Last year's arrows.jpg"],
  ],
} satisfies Record<string, string[]>;

/**
 * The number is the place in the job's list, from 1: `Stalls.zip` is fifth for job-1049 and
 * becomes `mailed-1049-5`. Tests name such ids, so add new names at the end of a list.
 */
const attached = Object.entries(ATTACHED).flatMap(([jobId, names]) =>
  names.map((name, index) => ({ fileId: `mailed-${jobId.slice(4)}-${index + 1}`, jobId, name })),
);

/** The same as files of their jobs. */
export const attachedFiles = ({ at }: Business) =>
  attached.map(({ fileId, jobId, name }, index) => ({
    _id: fileId,
    name,
    filedOn: jobId,
    _creationTime: at(-3, "08:20") + index,
  }));

/**
 * Photos stay files of the job but aren't offered as artwork. They are left out after the
 * numbering, so the other ids don't depend on it.
 */
const isPhoto = (name: string) => /\.(jpe?g|heic)$/i.test(name);

const FROM: Record<string, Incoming["from"]> = {
  "job-1042": { name: "Amira Haddad", email: "amira@brightwatercafe.example", subject: "Logo and letters" },
  "job-1049": { name: "Frances Doyle", email: "principal@stbrendans.example", subject: "Artwork for the fete" },
};

/**
 * Counts only where code, earlier files and name find no line, and is never sure.
 */
const GUESSES: Record<string, string> = {
  "Arrows to the car park.ai": "line-1049-3",
};

/** A link of each service. */
const LINKS: (Pick<Incoming, "name" | "service"> & Partial<Incoming>)[] = [
  { name: "Fete logos", service: "dropbox", folder: true, holds: ["Rotary.ai", "Bakery.png"] },
  { name: "A-frame for the lemonade.pdf", service: "google" },
  { name: "Sponsors", service: "box", folder: true, isLocked: true },
  { name: "Wayfinding sign, toilets.pdf", service: "wetransfer" },
  { name: "Programme cover.pdf", service: "onedrive" },
];

/** What waits for its lines: some of it clear, some not. */
export const sampleIncoming = ({ at }: Business): Incoming[] => {
  const receivedAt = at(-3, "08:20");
  // Links take their id from the service, so a second link of one service would get the same id.
  // `link` is spread last, so it can replace what stands before it.
  return [
    ...attached
      .filter(({ name }) => !isPhoto(name))
      .map(
        ({ fileId, jobId, name }): Incoming => ({
          _id: `incoming-${fileId}`,
          jobId,
          kind: name.endsWith(".zip") ? "zip" : "file",
          name,
          fileId,
          holds: name.endsWith(".zip") ? ["Sausage sizzle banner.pdf", "Plants.pdf"] : undefined,
          guessId: GUESSES[name],
          from: FROM[jobId],
          receivedAt,
        }),
      ),
    ...LINKS.map(
      (link): Incoming => ({
        _id: `incoming-${link.service}`,
        jobId: "job-1049",
        kind: "link",
        url: `https://${link.service}.example/share/fete`,
        // Some mailboxes know no more of the sender.
        from: link.service === "onedrive" ? { email: "frances@home.example" } : FROM["job-1049"],
        receivedAt: at(-1, "17:45"),
        ...link,
      }),
    ),
  ];
};
