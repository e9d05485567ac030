import { format } from "date-fns";
import type { Day } from "../../../src/records/time";
import type { venueSiteCalls } from "../../../src/server-calls/venue-site";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import { found } from "../entities/records";
import { siteCheckOf } from "./site-check";
import { jobVehicles, vehicles } from "./tables";

export const venueSite: Answers<typeof venueSiteCalls> = {
  "venueSite:jobCheck": ({ jobId }, visit) =>
    siteCheckOf(found(visit, jobId), format(visit.now, "yyyy-MM-dd") as Day, visit),

  "venueSite:certificateUploadIntent": ({ size, name, mimeType }, { uploads, origin }) =>
    uploads.announce({ name, mimeType }, size, origin),

  "venueSite:setJobVehicle": ({ jobId, vehicleId }, visit) => {
    const job = found(visit, jobId);
    if (!visit.role.runJobs) throw new Refusal(403, "Ask the office to pick the vehicle.");
    const vehicle = vehicleId === null ? undefined : visit.see(vehicles, vehicleId);
    if (vehicleId !== null && !vehicle) throw new Refusal(422, "That vehicle isn't on the list any more.");
    const summary = vehicle ? `Picked ${vehicle.name} for the install` : "Took the vehicle off the install";
    visit.change({ entityId: job._id, summary }, ({ add, remove }) => {
      if (visit.see(jobVehicles, jobId)) remove(jobVehicles, jobId);
      if (vehicle) add(jobVehicles, { _id: jobId, vehicleId: vehicle._id });
    });
  },
};
