import type { JobSiteCheck } from "@/records/job-site-check";
import type { UploadIntent } from "@/records/uploads";
import { answers, mutation, nullable, number, query, text } from "./call";

export const venueSiteCalls = {
  /** Null for a job without a venue to check. */
  "venueSite:jobCheck": query({ jobId: text }, answers<JobSiteCheck | null>()),
  /** As `artworkFiles:uploadIntent`, for a photo of somebody's certificate. */
  "venueSite:certificateUploadIntent": mutation(
    { inductionId: text, name: text, mimeType: text, size: number },
    answers<UploadIntent>(),
  ),
  "venueSite:setJobVehicle": mutation({ jobId: text, vehicleId: nullable(text) }),
};
