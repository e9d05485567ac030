/*
 * Works out what stands in the way of getting a job into its venue. `siteCheckOf` gathers the
 * venue, the zone, their sites and the fleet, then passes them to small functions that each return
 * a list of findings, empty when there is nothing to say. What a zone says about booking and
 * induction goes before what its venue says. A size that nobody has filled in leads to no finding.
 */
import type { JobSiteCheck, SiteFinding, VehicleForSite } from "../../../src/records/job-site-check";
import { kilograms, metres } from "../../../src/records/site-words";
import type { GoodsLift, LoadingDock, SiteBooking } from "../../../src/records/venue-site";
import type { Visit } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { linesToMake } from "../lines/job-lines";
import { inductedAt } from "./certificates";
import type { StoredVehicle } from "./rows";
import { siteOf } from "./sites";
import { fleetFor, vehicleOfJob } from "./vehicles";

/** The dock or lift that reaches a zone; the first one for a job that is in no zone, or in one that names none. */
const reaching = <Part extends { id?: string }>(parts: Part[] = [], id?: string): Part | undefined =>
  parts.find((part) => part.id === id) ?? parts[0];

/** Everything that the business knows about getting a job into its venue. */
export function siteCheckOf(job: StoredEntity, visit: Visit): JobSiteCheck | null {
  const { see } = visit;
  const venue = see(entities, job.venueId ?? "");
  if (!venue) return null;
  const zone = see(entities, job.zoneId ?? "");
  const [site, ofZone] = [siteOf(venue._id, visit), siteOf(zone?._id, visit)];
  const dock = reaching(site.docks, ofZone.dock);
  // Each vehicle is measured, not just the picked one, and the finding about the picked one reuses
  // that result.
  const fleet = fleetFor(job._id, visit).map((vehicle) => forDock(vehicle, dock));
  const vehicleId = vehicleOfJob(job._id, visit);
  return {
    venue: { _id: venue._id, name: venue.name },
    zone: zone && { _id: zone._id, name: zone.name },
    site: { induction: ofZone.induction ?? site.induction },
    checks: [
      ...vehicleFinding(fleet.find(({ _id }) => _id === vehicleId)),
      ...liftFindings(linesToMake(job._id, visit), reaching(site.lifts, ofZone.lift)),
      ...bookingFinding(ofZone.booking ?? site.booking),
    ],
    vehicles: fleet,
    vehicleId,
    inducted: inductedAt(venue._id, visit),
  };
}

function forDock({ _id, name, ...vehicle }: StoredVehicle, dock?: LoadingDock): VehicleForSite {
  // The limit itself still fits: 4200 mm clears a dock of 4200, 4350 doesn't. An unknown size or
  // limit counts as not over, so a vehicle without sizes has `fits` true.
  const isOver = (size?: number, limit?: number) => size !== undefined && limit !== undefined && size > limit;
  const why = [
    isOver(vehicle.height_mm, dock?.max_height_mm) &&
      `${metres(vehicle.height_mm ?? 0)} high, the dock takes ${metres(dock?.max_height_mm ?? 0)}`,
    isOver(vehicle.length_mm, dock?.max_length_mm) &&
      `${metres(vehicle.length_mm ?? 0)} long, the dock takes ${metres(dock?.max_length_mm ?? 0)}`,
    isOver(vehicle.gross_kg, dock?.max_gross_kg) &&
      `${kilograms(vehicle.gross_kg ?? 0)}, the dock takes ${kilograms(dock?.max_gross_kg ?? 0)}`,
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

/**
 * Only the shorter side is held against the car's height, as a piece can be turned. With a car of
 * 2400 mm, a piece of 3000 by 2500 is warned about, and one of 3000 by 2200 isn't.
 */
function liftFindings(lines: StoredEntity[], lift?: GoodsLift): SiteFinding[] {
  const height = lift?.car_height_mm;
  if (!lift || !height) return [];
  return lines.flatMap(({ name, attributes = {} }) => {
    const shorterSide = Math.min(Number(attributes.width_mm), Number(attributes.height_mm));
    // An undefined size becomes NaN, and so does the minimum. Every comparison with NaN is false,
    // so the negated form skips such a line, where `shorterSide <= height` would let it through to
    // a warning.
    if (!(shorterSide > height)) return [];
    const what = `${name} is ${metres(shorterSide)} on its shorter side`;
    return [{ what, todo: `${lift.name ?? "The lift"} takes ${metres(height)}. Bring it in panels.`, level: "warn" }];
  });
}

function bookingFinding(booking?: SiteBooking): SiteFinding[] {
  // Only an explicit `false` means no booking; where `needed` is left out, the note is still
  // given.
  if (!booking || booking.needed === false) return [];
  const ahead = booking.lead_hours
    ? `The dock is booked ${booking.lead_hours} hours ahead`
    : "The dock is booked ahead";
  return [{ what: ahead, todo: booking.how ?? "", level: "note" }];
}
