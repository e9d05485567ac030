import { hoursText } from "@/records/opening-hours";
import { dockText, liftText } from "@/records/site-words";
import type {
  GoodsLift,
  LoadingDock,
  SiteBooking,
  SiteInduction,
  SiteParking,
  SiteRules,
  SiteSurface,
  VenueSite,
} from "@/records/venue-site";
import { inDigits } from "@/words/counted";
import { joined } from "@/words/joined";

const NOT_SAID = "Not said yet";

/** Which of the venue's docks and lifts lead to a zone. */
export function reachedBy({ dock, lift }: VenueSite, ofVenue: VenueSite = {}): string {
  const nameOf = (parts: (LoadingDock | GoodsLift)[] = [], id?: string) =>
    id && parts.find((part) => part.id === id)?.name;
  return joined([nameOf(ofVenue.docks, dock), nameOf(ofVenue.lifts, lift)], ", ") || NOT_SAID;
}

export function zoneSize({ seated, standing, area_m2, level }: VenueSite): string {
  const clauses = [
    seated && `${seated} seated`,
    standing && `${standing} standing`,
    area_m2 && `${inDigits(area_m2)} m²`,
    level && `level ${level}`,
  ];
  return joined(clauses, ", ") || "Not known yet";
}

export const aboutDock = (dock: LoadingDock): string =>
  joined([dock.address, dockText(dock) || "No limits known yet", dock.entry]);

export const aboutLift = (lift: GoodsLift): string => joined([liftText(lift) || "No sizes yet", lift.note]);

export function bookingWords(booking?: SiteBooking): string {
  if (!booking) return NOT_SAID;
  const { needed, system, lead_hours, how, note, url } = booking;
  const ahead = lead_hours && `${lead_hours} h ahead`;
  return joined([needed === false && "No booking needed", system, ahead, how, note, url], ". ");
}

export function inductionWords(induction?: SiteInduction): string {
  if (!induction) return NOT_SAID;
  const { needed, system, each_person, valid_months, lead_days, note } = induction;
  if (needed === false) return "Not needed";
  const clauses = [
    system || "Needed",
    each_person && "everyone needs their own",
    valid_months && `lasts ${valid_months} months`,
    lead_days && `takes ${lead_days} days to get`,
    note,
  ];
  return joined(clauses, ", ");
}

const ON_SITE = { yes: "On site", limited: "Some on site", no: "None on site" };

export function parkingWords(parking?: SiteParking): string {
  if (!parking) return NOT_SAID;
  return joined([parking.on_site && ON_SITE[parking.on_site], parking.where, parking.note], ". ");
}

/** One rule a line. */
export function ruleWords(rules: SiteRules = {}): string {
  const { ppe = [], charges = [], other = [] } = rules;
  const hours = hoursText(rules.hours);
  const clauses = [
    ppe.length > 0 && `Wear ${ppe.join(", ").toLowerCase()}`,
    rules.sign_in && `Sign in: ${rules.sign_in}`,
    rules.escorted && "You'll be escorted",
    rules.min_age && `Nobody under ${rules.min_age}`,
    rules.no_fixings && "Nothing fixed to walls, floors or glass",
    rules.heritage && "Heritage building",
    hours && `Open to contractors ${hours}`,
    rules.bump_out_by && `Out by ${rules.bump_out_by}`,
    ...charges,
    ...other,
    rules.note,
  ];
  return joined(clauses, "\n") || "No rules written down yet";
}

export function surfaceWords({ width_mm, height_mm, quantity, template, note }: SiteSurface): string {
  const clauses = [
    width_mm && height_mm && `${inDigits(width_mm)} × ${inDigits(height_mm)} mm`,
    quantity && `× ${inDigits(quantity)}`,
    template && `template: ${template}`,
    note,
  ];
  return joined(clauses, ", ") || "Measured before";
}
