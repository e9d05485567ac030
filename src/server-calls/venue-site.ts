import type { Certificate } from "@/records/certificates";
import type { JobSiteCheck } from "@/records/job-site-check";
import type { UploadIntent } from "@/records/uploads";
import type { Vehicle } from "@/records/vehicles";
import type { VenueSite, VenueSiteReply } from "@/records/venue-site";
import { isDay } from "../records/time";
import { answers, flag, listOf, mutation, nullable, number, optional, query, record, text } from "./call";

export const venueSiteCalls = {
  /** Of a venue or a zone. Null when there is no such place. */
  "venueSite:get": query({ entityId: text }, answers<VenueSiteReply | null>()),
  /** Takes the place of the whole site: what is left out is gone. */
  "venueSite:set": mutation({ entityId: text, site: record<VenueSite>() }),
  /** Null for a job without a venue to check. */
  "venueSite:jobCheck": query({ jobId: text }, answers<JobSiteCheck | null>()),

  /** The certificates of one of the staff. */
  "venueSite:inductions": query({ userId: text }, answers<Certificate[]>()),
  /** Changes a certificate of the user's, or adds one. Gives its id. */
  "venueSite:saveInduction": mutation(
    {
      inductionId: optional(text),
      kind: text,
      venueId: nullable(text),
      name: optional(text),
      number: nullable(text),
      note: nullable(text),
      doneOn: nullable(isDay),
      /** Left out of a new one, it follows from how long the venue's inductions last. */
      expiresOn: optional(nullable(isDay)),
    },
    answers<string>(),
  ),
  /** With its photos. */
  "venueSite:removeInduction": mutation({ inductionId: text }),
  "venueSite:removeCertificateFile": mutation({ inductionId: text, fileId: text }),
  /** As `artworkFiles:uploadIntent`, for a photo of somebody's certificate. */
  "venueSite:certificateUploadIntent": mutation(
    { inductionId: text, name: text, mimeType: text, size: number },
    answers<UploadIntent>(),
  ),

  "venueSite:vehicles": query({}, answers<Vehicle[]>()),
  /** Changes a vehicle, or adds one. */
  "venueSite:saveVehicle": mutation({
    vehicleId: optional(text),
    name: text,
    rego: nullable(text),
    vehicle_type: text,
    notes: nullable(text),
    height_mm: nullable(number),
    length_mm: nullable(number),
    width_mm: nullable(number),
    gross_kg: nullable(number),
    load_length_mm: nullable(number),
    load_width_mm: nullable(number),
    load_height_mm: nullable(number),
    tail_lift: nullable(flag),
    drivers: listOf(text),
  }),
  /** Jobs that used it keep saying which. */
  "venueSite:removeVehicle": mutation({ vehicleId: text }),
  "venueSite:setJobVehicle": mutation({ jobId: text, vehicleId: nullable(text) }),
};
