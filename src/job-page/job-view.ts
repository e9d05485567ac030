import type { EntityDetail, PartRef } from "@/records/entities";
import { type FileRole, INSTALL_FILE_ROLES } from "@/records/file-roles";
import type { StoredFile } from "@/records/files";
import { type InstallContact, isOnHold, type JobRecord, type JobVenueRef } from "@/records/jobs";
import { isLiveLine, type LineItem } from "@/records/lines";
import { moneyKeys } from "@/records/money-keys";
import { installAddressOf, ownSiteOf } from "@/records/places";
import type { RoleAccess } from "@/records/role-pages";
import { type JobDateFact, jobDates, OFFICE_DATE_KEYS } from "./job-fields";

/** Where the crew drives to. */
export interface Destination {
  address: string;
  /** "the install address", "the job site", or the venue. */
  words: string;
}

/** A job as its page shows it to one role, worked out once for all tabs. */
export interface JobView {
  job: JobRecord;
  detail: EntityDetail;
  /** The live ones. */
  lines: LineItem[];
  /** The parts of each line, by the line's id. */
  parts: Record<string, PartRef[]>;
  onHold: boolean;
  archived: boolean;
  /** Earliest first, without those that the role doesn't see. */
  dates: JobDateFact[];
  venue?: JobVenueRef;
  destination?: Destination;
  /** Nothing until they have been read. */
  contacts?: InstallContact[];
  /** Of the site and of the finished install, newest first. */
  photos: StoredFile[];
  installDocuments: StoredFile[];
  /** The job's other files, without those of its lines. */
  ownFiles: StoredFile[];
}

/** What is read beside the job's detail; all of it may be missing. */
interface ReadBeside {
  files?: StoredFile[];
  contacts?: InstallContact[];
  venue?: JobVenueRef | null;
}

const PHOTO_ROLES: readonly FileRole[] = ["site_photo", "completed_photo"];

const isOneOf = (roles: readonly FileRole[], { role }: StoredFile) => role !== undefined && roles.includes(role);

export function jobView(
  detail: EntityDetail,
  { files = [], contacts, venue }: ReadBeside,
  role: Pick<RoleAccess, "prices" | "officeDates">,
): JobView {
  const job = detail.entity as JobRecord;
  const ofTheJob = files.filter((file) => !file.itemId && file.hasBytes);
  const forTheInstall = ofTheJob.filter((file) => isOneOf(INSTALL_FILE_ROLES, file));
  return {
    job,
    detail,
    lines: detail.items.filter(isLiveLine),
    parts: detail.parts ?? {},
    onHold: isOnHold(job),
    archived: job.status === "archived",
    dates: shownDates(detail, role),
    venue: venue ?? undefined,
    destination: destinationOf(job, venue),
    contacts,
    photos: forTheInstall
      .filter((file) => isOneOf(PHOTO_ROLES, file))
      .sort((a, b) => (b.createdAt ?? 0) - (a.createdAt ?? 0)),
    installDocuments: forTheInstall.filter((file) => !isOneOf(PHOTO_ROLES, file)),
    ownFiles: ofTheJob.filter((file) => !forTheInstall.includes(file)),
  };
}

function shownDates({ entity, attributeDefs }: EntityDetail, role: Pick<RoleAccess, "prices" | "officeDates">) {
  const attributes = entity.attributes ?? {};
  const hidden = [
    ...(role.prices ? [] : moneyKeys(attributes, attributeDefs)),
    ...(role.officeDates ? [] : OFFICE_DATE_KEYS),
  ];
  return jobDates(attributes, attributeDefs).filter(({ key }) => !hidden.includes(key));
}

function destinationOf({ attributes }: JobRecord, venue: JobVenueRef | null | undefined): Destination | undefined {
  const address = installAddressOf(attributes, venue?.address);
  if (!address) return undefined;
  if (installAddressOf({ install_address: attributes?.install_address }))
    return { address, words: "the install address" };
  if (ownSiteOf(attributes)) return { address, words: "the job site" };
  return { address, words: venue?.name || "the venue" };
}
