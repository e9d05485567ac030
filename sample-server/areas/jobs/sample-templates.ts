/*
 * Builds the stored templates of the sample business from its sample jobs. An entry in the list
 * names a job by number and holds what differs from it; sampleTemplates looks the job up, takes
 * its lines and lays the differences over them. The lines keep the ids that they have on the
 * sample job, and starting a job from a template relies on that.
 */
import type { BlankField } from "../../../src/records/job-proposals";
import type { Business } from "../../engine/business";
import type { LineKindKey } from "../entities/sample/line-kinds";
import { lineSeeds, linesOf, sampleJobs } from "../entities/sample/lines";
import type { StoredTemplate, TemplateLine } from "./template-rows";

type Sample = Pick<StoredTemplate, "name" | "description" | "folder" | "suggested" | "timesSeen"> & {
  /**
   * Ends up in the _id, entry-banner as template-entry-banner, so it has to be unique in the list.
   */
  key: string;
  /** The number of the job that it was made from. */
  job: number;
  /** For that job's customer, at its venue. */
  isFor?: "customer" | "place";
  /** Days since it was made. */
  age: number;
  /**
   * The name of a blank, not its key, is what stands in braces: the blank with the key vans fills
   * {number_of_vans}. An entry without this list can still have blanks in its texts, like
   * {street}.
   */
  blanks?: BlankField[];
  /** What sets some lines apart from those of the job. */
  lines?: Partial<Record<LineKindKey, Partial<TemplateLine>>>;
};

const VENUES = "Venues";
const REGULARS = "Regular customers";

/**
 * In asks, an optional line is left off unless it is ticked or somebody includes it, so the entry
 * banner starts without its mesh but with its A-frame. A difference for a kind of line that the
 * job doesn't have does nothing.
 */
const TEMPLATES: Sample[] = [
  {
    key: "entry-banner",
    name: "{venue_name} entry banner",
    description: "For markets and festivals at a showground",
    folder: VENUES,
    job: 1055,
    age: 40,
    timesSeen: 9,
    blanks: [
      {
        key: "venue",
        name: "venue_name",
        label: "Venue name",
        required: true,
        hint: "As it should read on the banner",
      },
      { key: "opens", name: "opening_day", label: "Opening day", type: "date" },
    ],
    lines: {
      banner: { name: "{venue_name} banner", asks: { quantityMode: "chosen", minQuantity: 2 } },
      mesh: { asks: { optional: true } },
      aframe: {
        name: "A-frame for {venue_name}",
        asks: { optional: true, ticked: true, quantityMode: "chosen", minQuantity: 1, maxQuantity: 20 },
      },
    },
  },
  { key: "ballroom", name: "Ballroom wayfinding", folder: VENUES, job: 1024, isFor: "place", age: 200, timesSeen: 6 },
  {
    key: "lease-boards",
    name: "Lease boards, {month} list",
    folder: REGULARS,
    job: 1048,
    isFor: "customer",
    age: 12,
    timesSeen: 14,
    blanks: [{ key: "month", name: "month", label: "Month", required: true }],
    lines: { corflute: { asks: { quantityMode: "chosen", minQuantity: 1 } }, delivery: { asks: { optional: true } } },
  },
  { key: "auction", name: "Auction boards", folder: REGULARS, job: 1030, isFor: "customer", age: 480, timesSeen: 1 },
  {
    key: "shopfront",
    name: "Shopfront for a cafe or a small shop, with everything that goes on the glass and over the counter",
    description: "Take off what they don't want. The lightbox needs an electrician, so leave two weeks for it.",
    job: 1042,
    age: 3,
    lines: {
      lightbox: { asks: { optional: true } },
      neon: { asks: { optional: true } },
      window: { asks: { quantityMode: "chosen" } },
      menu: { asks: { optional: true, ticked: true, quantityMode: "chosen", maxQuantity: 6 } },
    },
  },
  {
    key: "menu-windows",
    name: "{season} menu windows",
    folder: REGULARS,
    job: 1032,
    isFor: "customer",
    age: 90,
    timesSeen: 4,
    blanks: [{ key: "season", name: "season", label: "Season", default: "Summer" }],
  },
  {
    key: "lectern",
    name: "Conference lectern and stage",
    suggested: { why: "Done 3 times since June" },
    job: 1031,
    isFor: "place",
    age: 2,
    timesSeen: 3,
  },
  {
    key: "vans",
    name: "Lettering for {company}: {number_of_vans} vans",
    suggested: {},
    job: 1051,
    age: 2,
    timesSeen: 5,
    blanks: [
      { key: "company", name: "company", label: "Company", required: true },
      { key: "vans", name: "number_of_vans", label: "How many vans", type: "number", required: true },
    ],
    lines: { van: { asks: { quantityMode: "chosen", minQuantity: 1 } } },
  },
  { key: "hoarding", name: "Hoarding, {street}", job: 1045, isFor: "customer", age: 60, timesSeen: 2 },
  { key: "shed", name: "Shed sign", job: 1050, age: 700 },
];

/**
 * An entry for a customer gets that customer only; one for a place gets the venue and zone too, as
 * far as the job has them.
 */
export const sampleTemplates = (business: Business): StoredTemplate[] =>
  TEMPLATES.flatMap(({ key, job: number, isFor, age, lines: odd = {}, ...template }) => {
    // A number that no sample job has leaves the template out instead of failing.
    const job = sampleJobs(business).find((one) => one.number === number);
    if (!job) return [];
    // The differences are filed by the key of a seed but the lines are matched by _id, so this
    // joins the two. A line without differences finds undefined, which spreads to nothing. Fields
    // are replaced whole, not merged.
    const oddLines = new Map(lineSeeds(job).map((line) => [line._id, odd[line.key]]));
    return {
      ...template,
      _id: `template-${key}`,
      fromJobId: job.id,
      customerId: isFor && job.customer && `company-${job.customer}`,
      venueId: isFor === "place" && job.venue ? `venue-${job.venue}` : undefined,
      zoneId: isFor === "place" && job.zone ? `zone-${job.zone}` : undefined,
      lines: linesOf(business, job).map((line) => ({ ...line, ...oddLines.get(line._id) })),
      createdAt: business.at(-age, "10:00"),
    };
  });
