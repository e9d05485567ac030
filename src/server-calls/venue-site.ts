import type { JobSiteCheck } from "@/records/job-site-check";
import { answers, mutation, nullable, query, text } from "./call";

export const venueSiteCalls = {
  /** Null for a job without a venue to check. */
  "venueSite:jobCheck": query({ jobId: text }, answers<JobSiteCheck | null>()),
  "venueSite:setJobVehicle": mutation({ jobId: text, vehicleId: nullable(text) }),
};
