import { format } from "date-fns";
import type { Day } from "../../../src/records/time";
import type { venueSiteCalls } from "../../../src/server-calls/venue-site";
import type { Answers } from "../../engine/answers";
import { entities } from "../entities/tables";
import { refuseUnlessRunsJobs } from "../orgs/roles";
import { siteCheckOf } from "./site-check";
import { siteAnswers } from "./sites";
import { jobVehicles, vehicles } from "./tables";

export const venueSiteAnswers: Answers<typeof venueSiteCalls> = {
  ...siteAnswers,

  "venueSite:jobCheck": ({ jobId }, visit) =>
    siteCheckOf(visit.get(entities, jobId), format(visit.now, "yyyy-MM-dd") as Day, visit),

  "venueSite:certificateUploadIntent": ({ size, name, mimeType }, { uploads, origin }) =>
    uploads.announce({ name, mimeType }, size, origin),

  "venueSite:setJobVehicle": ({ jobId, vehicleId }, visit) => {
    const job = visit.get(entities, jobId);
    refuseUnlessRunsJobs(visit, "to pick the vehicle");
    const vehicle = vehicleId === null ? undefined : visit.get(vehicles, vehicleId);
    const summary = vehicle ? `Picked ${vehicle.name} for the install` : "Took the vehicle off the install";
    visit.change({ entityId: job._id, summary }, ({ add, remove }) => {
      if (visit.see(jobVehicles, jobId)) remove(jobVehicles, jobId);
      if (vehicle) add(jobVehicles, { _id: jobId, vehicleId: vehicle._id });
    });
  },
};
