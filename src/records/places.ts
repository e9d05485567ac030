import type { EntityAttributes } from "./entities";

const firstFilled = (...values: unknown[]): string | undefined =>
  values.map((value) => (typeof value === "string" ? value.trim() : "")).find(Boolean);

/** The site written on the job itself. */
export const ownSiteOf = (attributes: EntityAttributes | undefined): string | undefined =>
  firstFilled(attributes?.site_address, attributes?.site, attributes?.venue);

/** Where the job is: its own site, else its venue. */
export const jobSiteOf = (attributes: EntityAttributes | undefined, venueAddress?: string): string | undefined =>
  firstFilled(ownSiteOf(attributes), venueAddress);

/** Where the crew goes: the install may be elsewhere than the job. */
export const installAddressOf = (attributes: EntityAttributes | undefined, venueAddress?: string): string | undefined =>
  firstFilled(attributes?.install_address, jobSiteOf(attributes, venueAddress));
