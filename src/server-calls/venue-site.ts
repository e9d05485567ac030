import type { JobSiteCheck } from "@/records/job-site-check";
import type { UploadIntent } from "@/records/uploads";
import type { VenueSite, VenueSiteReply } from "@/records/venue-site";
import { answers, mutation, nullable, number, query, record, text } from "./call";

export const venueSiteCalls = {
  /** Of a venue or a zone. Null when there is no such place. */
  "venueSite:get": query({ entityId: text }, answers<VenueSiteReply | null>()),
  /** Takes the place of the whole site: what is left out is gone. */
  "venueSite:set": mutation({ entityId: text, site: record<VenueSite>() }),
  /** Null for a job without a venue to check. */
  "venueSite:jobCheck": query({ jobId: text }, answers<JobSiteCheck | null>()),
  /** As `artworkFiles:uploadIntent`, for a photo of somebody's certificate. */
  "venueSite:certificateUploadIntent": mutation(
    { inductionId: text, name: text, mimeType: text, size: number },
    answers<UploadIntent>(),
  ),
  "venueSite:setJobVehicle": mutation({ jobId: text, vehicleId: nullable(text) }),
};
