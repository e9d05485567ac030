import type { InstallerLink } from "@/records/portal";
import { answers, query, text } from "./call";

/** The pages of a job that need no sign-in to the app: the installer's and the customer's. */
export const portalCalls = {
  "portal:installLink": query({ projectId: text }, answers<InstallerLink | null>()),
};
