import { str } from "@/records/attributes";
import type { EntityAttributes } from "@/records/entities";
import type { JobRecord, JobVenueRef } from "@/records/jobs";
import { jobSiteOf, ownSiteOf } from "@/records/places";
import { installNotes } from "./install-notes";

/** What the one-field edit of a fact is opened with. */
interface FactEdit {
  title: string;
  label: string;
  /** What stands on the job itself, never what is shown in its place. */
  value?: string;
  key: `attributes.${string}`;
  hint?: string;
  /** What else changes with it. */
  along?: EntityAttributes;
}

export interface WhereFact {
  label: string;
  value?: string;
  /** An address to show the drive time to. */
  drive?: string;
  /** Where "Directions" leads. */
  to?: string;
  /** Nothing for those who may not change it. */
  edit?: FactEdit;
}

/** The address written for the install itself, without any that stands in for it. */
export const ownInstallAddress = ({ attributes }: Pick<JobRecord, "attributes">): string | undefined =>
  str(attributes?.install_address)?.trim();

/** Where the job is, where it goes up and where the van unloads, with what the crew should know. */
export function whereFacts(
  job: Pick<JobRecord, "attributes">,
  venue: Pick<JobVenueRef, "name" | "address"> | undefined,
  editJobs: boolean,
): WhereFact[] {
  const { attributes = {} } = job;
  const site = jobSiteOf(attributes, venue?.address);
  const install = ownInstallAddress(job);
  const dock = str(attributes.loading_dock)?.trim();
  const notes = installNotes(attributes);
  const forOffice = (edit: FactEdit) => (editJobs ? edit : undefined);
  return [
    {
      label: "Job site",
      value: site,
      drive: site,
      to: site,
      edit: forOffice({
        title: "Job site",
        label: "Where the job is",
        value: ownSiteOf(attributes),
        key: "attributes.site_address",
        hint: venue?.address && `Leave empty to use ${venue.name}'s address.`,
      }),
    },
    {
      label: "Install address",
      value: install ?? (site && "Same as job site"),
      drive: install,
      to: install ?? site,
      edit: forOffice({
        title: "Install address",
        label: "Where the install happens, if not the job site",
        value: install,
        key: "attributes.install_address",
        hint: "Leave empty when it's the job site.",
      }),
    },
    {
      label: "Loading dock",
      value: dock,
      drive: dock,
      to: dock,
      edit: forOffice({
        title: "Loading dock",
        label: "Where the van unloads",
        value: dock,
        key: "attributes.loading_dock",
        hint: "Leave empty when it's the install address.",
      }),
    },
    {
      label: "Install notes",
      value: notes,
      edit: {
        title: "Install notes",
        label: "Access, hours, height limit, who has the key",
        value: notes,
        key: "attributes.install_notes",
        along: { access_notes: null },
      },
    },
  ];
}
