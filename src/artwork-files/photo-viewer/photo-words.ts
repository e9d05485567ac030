import { type FileRole, ROLE_WORDS } from "@/records/file-roles";
import type { StoredFile } from "@/records/files";
import type { Instant } from "@/records/time";
import { day } from "@/screen-kit/words";
import { joined } from "@/words/joined";

/** Photos of a job, which can show one of its lines. */
const LINE_PHOTOS: readonly FileRole[] = ["site_photo", "completed_photo"];

export const canShowLine = ({ role }: Pick<StoredFile, "role">) => role !== undefined && LINE_PHOTOS.includes(role);

/** Photos that somebody has taken on site, and not a picture of something. */
export const isTakenSomewhere = (photo: Pick<StoredFile, "role">) => canShowLine(photo) || photo.role === "venue_photo";

interface Around {
  /** The photos are those of one job. */
  ofJob: boolean;
  /** The viewer leads to the photo's job or product, so it names them. */
  namesJob: boolean;
  namesProduct: boolean;
}

/** What stands under a photo: first what it is and since when, then what it shows. */
export function photoWords(photo: StoredFile, { ofJob, namesJob, namesProduct }: Around, now: Instant) {
  const { role, createdAt, lineItem, job, product, description } = photo;
  const kind = [role && ROLE_WORDS[role], createdAt !== undefined && day(createdAt, now)];
  const unmatched = ofJob ? "Not matched to an item yet" : undefined;
  const lines = [
    canShowLine(photo) ? (lineItem ? `Shows: ${lineItem.name || "an item without a name"}` : unmatched) : undefined,
    namesJob && job ? joined([job.code, job.name]) : namesProduct ? product?.name : undefined,
    description,
  ];
  return { kind: joined(kind), lines: lines.filter((line) => !!line) };
}
