import type { InstallerLink } from "@/records/portal";
import { answers, mutation, query, text } from "./call";

/** The pages of a job that need no sign-in to the app: the installer's and the customer's. */
export const portalCalls = {
  "portal:installLink": query({ projectId: text }, answers<InstallerLink | null>()),
  "portal:issueInstallLink": mutation({ projectId: text }, answers<{ token: string }>()),
  /** Gives out a new link; the old one stops working. */
  "portal:rotateInstallLink": mutation({ projectId: text }, answers<{ token: string }>()),
  "portal:revokeInstallLink": mutation({ projectId: text }),
};
