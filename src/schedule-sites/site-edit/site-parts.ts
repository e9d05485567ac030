/*
 * Describes the form of each site part as data: its title, its fields in screen order and, for
 * docks, lifts and sizes, the list they stand in. The edit screen draws its inputs from these
 * fields, and the same fields decide how a part is read from the site and written back. The record
 * types are used to check the field keys, so form and stored record can't drift apart in their
 * names. longTexts picks out the fields that hold longer writing.
 */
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
import type { SitePart } from "./open-site-edit";
import type { SiteField } from "./part-form";

/** What can be written down of each part, in the order of its screen. */
interface PartsOfSite {
  dock: LoadingDock;
  lift: GoodsLift;
  surface: SiteSurface;
  booking: SiteBooking;
  induction: SiteInduction;
  parking: SiteParking;
  rules: SiteRules;
  /**
   * A zone's fields lie on the site itself and not under a "zone" member, so saving spreads them
   * over the site and leaves its other members alone. Here "dock" is the id of one dock, while
   * "docks" is a list.
   */
  zone: VenueSite;
}

/**
 * Key narrows the field keys where the parts are written down. Code that handles whichever part it
 * is given uses the default, plain string.
 */
export interface PartOfSite<Key extends string = string> {
  title: string;
  /**
   * Apart from a zone, a part is built anew from these fields on each save, plus the id of a dock
   * or lift. A member of the record without a field here doesn't get through a save.
   */
  fields: SiteField<Key>[];
  /** Where a part stands that a site can have several of, and what one is called that nobody has named. */
  list?: "docks" | "lifts" | "surfaces";
  /**
   * Stands in for a blank name when saving, so a size without one is stored as "Measured". The id
   * of a new dock or lift is made from it too.
   */
  unnamed?: string;
}

/**
 * Being multiline, this is one of the texts that longTexts returns for each part that uses it.
 */
const note: SiteField<"note"> = { key: "note", label: "Note", kind: "text", multiline: true };
const website: SiteField<"url"> = { key: "url", label: "Website", kind: "website" };
/**
 * Of kind "yes", so answering no clears the mark instead of storing false.
 */
const verify: SiteField<"verify"> = { key: "verify", label: "Sizes need checking", kind: "yes" };

/**
 * The type parameter keeps the key as its literal, such as "door_width_mm". With a plain string
 * the check against the record's keys would fail.
 */
const mm = <Key extends string>(key: Key, label: string, hint?: string): SiteField<Key> => ({
  key,
  label,
  kind: "number",
  unit: "mm",
  hint,
});

/**
 * The type asks for an entry for each SitePart and accepts only keys that its record has, so a
 * misspelt key doesn't compile. The edit screen also uses the keys of this object to decide which
 * parts an address may ask for. A part with a list needs a "name" field: saving takes the name
 * from the form, and a dock, lift or size without an id may be found again by it.
 */
export const SITE_PART_TITLES: { [Part in SitePart]: PartOfSite<keyof PartsOfSite[Part] & string> } = {
  dock: {
    title: "Loading dock",
    list: "docks",
    unnamed: "Loading dock",
    fields: [
      { key: "name", label: "Name", kind: "text", placeholder: "Loading dock, Dock A, kerbside zone" },
      { key: "address", label: "Where it is", kind: "text", placeholder: "Phillip Lane, off Hunter Street" },
      {
        key: "entry",
        label: "How to get in",
        kind: "text",
        multiline: true,
        placeholder: "The turn-off, the boom gate, who to call",
      },
      mm("max_height_mm", "Height limit", "2.8 m is 2800"),
      mm("max_length_mm", "Longest vehicle"),
      mm("max_width_mm", "Widest vehicle"),
      { key: "max_gross_kg", label: "Heaviest vehicle", kind: "number", unit: "kg" },
      { key: "hours", label: "Open", kind: "hours" },
      { key: "max_stay_min", label: "Time allowed in the dock", kind: "number", unit: "minutes" },
      { key: "tail_lift_needed", label: "Tail lift needed", kind: "yes-no" },
      {
        key: "forklift",
        label: "Forklift",
        kind: "choice",
        options: [
          { key: "yes", label: "There" },
          { key: "on_request", label: "If you ask" },
          { key: "no", label: "None" },
        ],
      },
      {
        key: "trolleys",
        label: "Trolleys",
        kind: "choice",
        options: [
          { key: "provided", label: "There" },
          { key: "bring_own", label: "Bring your own" },
        ],
      },
      note,
      verify,
    ],
  },
  lift: {
    title: "Goods lift",
    list: "lifts",
    unnamed: "Goods lift",
    fields: [
      { key: "name", label: "Name", kind: "text", placeholder: "Goods lift, Grand Ballroom lift" },
      mm("door_width_mm", "Door width"),
      mm("door_height_mm", "Door height"),
      mm("car_width_mm", "Inside width"),
      mm("car_depth_mm", "Inside depth"),
      mm("car_height_mm", "Inside height"),
      { key: "capacity_kg", label: "Carries up to", kind: "number", unit: "kg" },
      { key: "operated_by", label: "Run by", kind: "text", placeholder: "Hotel logistics, call on approach" },
      { key: "locked", label: "Can't be used", kind: "hours" },
      note,
      verify,
    ],
  },
  surface: {
    title: "Size measured",
    list: "surfaces",
    unnamed: "Measured",
    fields: [
      { key: "name", label: "What", kind: "text", placeholder: "Front doors, stair risers, the window" },
      mm("width_mm", "Width"),
      mm("height_mm", "Height"),
      { key: "quantity", label: "How many", kind: "number" },
      { key: "template", label: "Template", kind: "text", placeholder: "Where the template file is" },
      note,
    ],
  },
  booking: {
    title: "Booking",
    fields: [
      { key: "needed", label: "Has to be booked", kind: "yes-no" },
      { key: "lead_hours", label: "How far ahead", kind: "number", unit: "hours", hint: "2 days is 48" },
      { key: "system", label: "Booked with", kind: "text", placeholder: "A dock booking site, or the events team" },
      {
        key: "how",
        label: "How",
        kind: "text",
        multiline: true,
        placeholder: "Email the dock form to the event manager",
      },
      website,
      note,
    ],
  },
  induction: {
    title: "Induction",
    fields: [
      { key: "needed", label: "Needed before getting on site", kind: "yes-no" },
      { key: "system", label: "Which one", kind: "text", placeholder: "Online, or on paper at the dock" },
      website,
      { key: "valid_months", label: "Lasts", kind: "number", unit: "months" },
      { key: "lead_days", label: "Takes to get", kind: "number", unit: "days" },
      { key: "each_person", label: "Everyone needs their own", kind: "yes-no" },
      note,
    ],
  },
  parking: {
    title: "Parking",
    fields: [
      {
        key: "on_site",
        label: "Parking on site",
        kind: "choice",
        options: [
          { key: "yes", label: "Yes" },
          { key: "limited", label: "Some" },
          { key: "no", label: "None" },
        ],
      },
      {
        key: "where",
        label: "Where to park",
        kind: "text",
        multiline: true,
        placeholder: "The car park at 12 Harbour Street",
      },
      note,
    ],
  },
  rules: {
    title: "On site",
    fields: [
      { key: "ppe", label: "Wear", kind: "lines", placeholder: "Hi-vis" },
      { key: "sign_in", label: "How you sign in", kind: "text", placeholder: "Licence for a pass at the dock" },
      { key: "escorted", label: "You're escorted", kind: "yes-no" },
      { key: "min_age", label: "Nobody under", kind: "number", unit: "years" },
      { key: "no_fixings", label: "Nothing fixed to walls, floors or glass", kind: "yes-no" },
      { key: "heritage", label: "Heritage building", kind: "yes-no" },
      { key: "hours", label: "Open to contractors", kind: "hours" },
      { key: "bump_out_by", label: "Out by", kind: "clock", placeholder: "02:00" },
      { key: "charges", label: "What it costs", kind: "lines", placeholder: "$440 an hour past 2am" },
      { key: "other", label: "Other rules", kind: "lines", placeholder: "Never through the front of house" },
      note,
    ],
  },
  zone: {
    title: "This zone",
    fields: [
      { key: "dock", label: "Reached by dock", kind: "of-venue", from: "docks" },
      { key: "lift", label: "Reached by lift", kind: "of-venue", from: "lifts" },
      { key: "seated", label: "Seated", kind: "number" },
      { key: "standing", label: "Standing", kind: "number" },
      { key: "area_m2", label: "Floor area", kind: "number", unit: "m²" },
      { key: "level", label: "Floor or level", kind: "text", placeholder: "Level 2" },
    ],
  },
};

/** The keys of what several people add to, rather than write anew. */
export function longTexts(part: SitePart): string[] {
  // The wider type makes the fields of all parts one kind of array, whose entries can be told
  // apart by kind.
  const { fields }: PartOfSite = SITE_PART_TITLES[part];
  // Only multiline text counts; fields of kind "lines" don't. A dock gives "entry" and "note", a
  // booking "how" and "note", and a zone gives an empty list.
  return fields.flatMap((field) => (field.kind === "text" && field.multiline ? field.key : []));
}
