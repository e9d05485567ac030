import type { Instant } from "./time";

/** A job's page for the installer's phone, which needs no sign-in. */
export interface InstallerLink {
  token: string;
  /** When the installer last opened it. */
  lastSeenAt?: Instant;
}

/** Who may open the customer's page of a job. */
export interface PortalDoor {
  needsPassword: boolean;
  /** Who has to sign in: the invited alone, whoever holds the link, or nobody. */
  signIn: "invited" | "anyone" | "none";
}

/** The customer's page of a job. */
export interface PortalLink {
  token: string;
  /** What older links carry in place of a door. */
  access?: string;
  door?: PortalDoor;
  lastSeenAt?: Instant;
}

/** Whether there is anything for the customer to do on their page. */
export interface PortalReadiness {
  /** Why there is nothing yet. */
  headsUp?: string;
  summary: string;
  fixes?: { sendQuote: boolean; releaseProofs: boolean };
}
