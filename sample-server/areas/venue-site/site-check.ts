import type { JobSiteCheck, SiteFinding, VehicleForSite } from "../../../src/records/job-site-check";
import type { Day } from "../../../src/records/time";
import type { Visit } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { entities, linesToMake } from "../entities/tables";
import { staff } from "../orgs/staff";
import { inductions, jobVehicles, type PlaceSite, placeSites, type Vehicle, vehicles } from "./tables";

const metres = (mm: number) => `${mm / 1000} m`;

/** Everything that the business knows about getting a job into its venue. */
export function siteCheckOf(job: StoredEntity, today: Day, visit: Visit): JobSiteCheck | null {
  const { see, list } = visit;
  const venue = see(entities, job.venueId ?? "");
  if (!venue) return null;
  const zone = see(entities, job.zoneId ?? "");
  const site = see(placeSites, venue._id);
  const fleet = list(vehicles).map((vehicle) => forDock(vehicle, site?.dock));
  const vehicleId = see(jobVehicles, job._id)?.vehicleId;
  const inducted = list(inductions, { venueId: venue._id }).map(({ userId, expiresOn }) => ({
    name: see(staff, userId)?.name ?? "",
    current: !expiresOn || expiresOn >= today,
    expiresOn,
  }));
  return {
    venue: { _id: venue._id, name: venue.name },
    zone: zone && { _id: zone._id, name: zone.name },
    site: { induction: site?.induction },
    checks: [
      ...vehicleFinding(fleet.find(({ _id }) => _id === vehicleId)),
      ...liftFindings(linesToMake(job._id, visit), site?.lift),
      ...bookingFinding(site?.booking),
    ],
    vehicles: fleet,
    vehicleId,
    inducted,
  };
}

function forDock({ _id, name, ...vehicle }: Vehicle, dock: PlaceSite["dock"]): VehicleForSite {
  const isOver = (size?: number, limit?: number) => size !== undefined && limit !== undefined && size > limit;
  const why = [
    isOver(vehicle.height_mm, dock?.max_height_mm) &&
      `${metres(vehicle.height_mm ?? 0)} high, the dock takes ${metres(dock?.max_height_mm ?? 0)}`,
    isOver(vehicle.length_mm, dock?.max_length_mm) &&
      `${metres(vehicle.length_mm ?? 0)} long, the dock takes ${metres(dock?.max_length_mm ?? 0)}`,
    isOver(vehicle.gross_kg, dock?.max_gross_kg) && `${vehicle.gross_kg} kg, the dock takes ${dock?.max_gross_kg} kg`,
  ].filter((reason) => reason !== false);
  return { _id, name, fits: why.length === 0, why };
}

const vehicleFinding = (picked?: VehicleForSite): SiteFinding[] =>
  !picked || picked.fits
    ? []
    : [
        {
          what: `${picked.name} doesn't clear the dock`,
          todo: "Take another vehicle, or unload outside",
          level: "stop",
        },
      ];

function liftFindings(lines: StoredEntity[], lift: PlaceSite["lift"]): SiteFinding[] {
  if (!lift) return [];
  return lines.flatMap(({ name, attributes = {} }) => {
    const shorterSide = Math.min(Number(attributes.width_mm), Number(attributes.height_mm));
    if (!(shorterSide > lift.car_height_mm)) return [];
    const what = `${name} is ${metres(shorterSide)} on its shorter side`;
    return [{ what, todo: `${lift.name} takes ${metres(lift.car_height_mm)}. Bring it in panels.`, level: "warn" }];
  });
}

const bookingFinding = (booking: PlaceSite["booking"]): SiteFinding[] =>
  booking ? [{ what: `The dock is booked ${booking.lead_hours} hours ahead`, todo: booking.how, level: "note" }] : [];
