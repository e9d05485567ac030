import type { InstallerLink, PortalLink, PortalReadiness } from "@/records/portal";
import { answers, mutation, query, text } from "./call";

/** The pages of a job that need no sign-in to the app: the installer's and the customer's. */
export const portalCalls = {
  "portal:installLink": query({ projectId: text }, answers<InstallerLink | null>()),
  "portal:issueInstallLink": mutation({ projectId: text }, answers<{ token: string }>()),
  /** Gives out a new link; the old one stops working. */
  "portal:rotateInstallLink": mutation({ projectId: text }, answers<{ token: string }>()),
  "portal:revokeInstallLink": mutation({ projectId: text }),

  /** The customer's page of a job; null while it isn't shared. */
  "portal:forProject": query({ projectId: text }, answers<PortalLink | null>()),
  "portal:readiness": query({ projectId: text }, answers<PortalReadiness>()),
  "portal:issue": mutation({ projectId: text }, answers<PortalLink>()),
  /** Gives out a new link; the old one stops working. */
  "portal:rotate": mutation({ projectId: text }, answers<PortalLink>()),
  "portal:revoke": mutation({ projectId: text }),
  "portal:password": query({ projectId: text }, answers<{ password: string | null }>()),
};
