/*
 * Keeps the fleet and the vehicle picked for each job, and answers the calls that list, save,
 * remove and pick. Removing a vehicle only marks it with `isGone`, so that a job which picked it
 * still finds its name and sizes. That is why `fleetFor` asks `vehicleOfJob` before it drops a
 * vehicle that is gone.
 */
import type { VehicleForSite } from "../../../src/records/job-site-check";
import type { Vehicle } from "../../../src/records/vehicles";
import type { venueSiteCalls } from "../../../src/server-calls/venue-site";
import type { Answers } from "../../engine/answers";
import { filled } from "../../engine/filled";
import type { Visit } from "../../engine/store";
import { table } from "../../engine/table";
import { entities } from "../entities/tables";
import { refuseUnlessRunsJobs } from "../orgs/roles";
import { staff } from "../orgs/staff";
import type { JobVehicle, StoredVehicle } from "./rows";
import { sampleJobVehicles, sampleVehicles } from "./sample-vehicles";

export const vehicles = table<StoredVehicle>("vehicle", sampleVehicles);
const jobVehicles = table<JobVehicle>("job-vehicle", sampleJobVehicles);

/**
 * Undefined for a job that has no vehicle picked.
 */
export const vehicleOfJob = (jobId: string, { see }: Visit): VehicleForSite["_id"] | undefined =>
  see(jobVehicles, jobId)?.vehicleId;

/** What a job can pick from; the one that it has picked stays, whatever becomes of it. */
export const fleetFor = (jobId: string, visit: Visit): StoredVehicle[] =>
  visit.list(vehicles).filter(({ _id, isGone }) => !isGone || _id === vehicleOfJob(jobId, visit));

/**
 * Drivers are stored as ids, and their names are looked up at each read. One who isn't found among
 * the staff stays in the list without a name. `isGone` is taken out here, so it isn't sent.
 */
const asSent = ({ drivers = [], isGone: _isGone, ...vehicle }: StoredVehicle, { see }: Visit): Vehicle => ({
  ...vehicle,
  drivers: drivers.map((userId) => ({ userId, name: see(staff, userId)?.name })),
});

export const vehicleAnswers = {
  "venueSite:vehicles": (_args, visit) =>
    visit
      .list(vehicles)
      .filter(({ isGone }) => !isGone)
      .map((vehicle) => asSent(vehicle, visit)),

  "venueSite:saveVehicle": ({ vehicleId, ...members }, visit) => {
    refuseUnlessRunsJobs(visit, "to change the vehicles");
    const summary = `${vehicleId ? "Changed" : "Added"} the vehicle ${members.name}`;
    visit.change({ summary }, ({ add, patch }) => {
      // With an id the vehicle is changed, without one a new row is added.
      if (vehicleId) patch(vehicles, vehicleId, filled(members));
      else add(vehicles, filled(members));
    });
  },

  "venueSite:removeVehicle": ({ vehicleId }, visit) => {
    refuseUnlessRunsJobs(visit, "to change the vehicles");
    const { name } = visit.get(vehicles, vehicleId);
    visit.change({ summary: `Removed the vehicle ${name}` }, ({ patch }) =>
      patch(vehicles, vehicleId, { isGone: true }),
    );
  },

  "venueSite:setJobVehicle": ({ jobId, vehicleId }, visit) => {
    const job = visit.get(entities, jobId);
    refuseUnlessRunsJobs(visit, "to pick the vehicle");
    // Null takes the vehicle off the job.
    const vehicle = vehicleId === null ? undefined : visit.get(vehicles, vehicleId);
    const summary = vehicle ? `Picked ${vehicle.name} for the install` : "Took the vehicle off the install";
    visit.change({ entityId: job._id, summary }, ({ add, remove }) => {
      // The job's id is the row's id, so the old pick has to go before the new one is added under
      // the same id. When the vehicle is taken off, it ends with the removal.
      if (visit.see(jobVehicles, jobId)) remove(jobVehicles, jobId);
      if (vehicle) add(jobVehicles, { _id: jobId, vehicleId: vehicle._id });
    });
  },
} satisfies Partial<Answers<typeof venueSiteCalls>>;
