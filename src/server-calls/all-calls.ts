/*
 * Gathers the calls of the server's areas into one object and derives from it, in the type system
 * alone, which paths there are and what each takes and answers. The areas are first checked for
 * how their paths begin, then merged into one type keyed by path. From that the paths are sorted
 * by kind, and their arguments and answers are looked up. The types here start from `callAreas`,
 * so an area that isn't put there doesn't exist for them.
 */
import { agentCalls } from "./agent";
import { aiPricesCalls } from "./ai-prices";
import { artworkCalls } from "./artwork";
import { artworkFilesCalls } from "./artwork-files";
import { assistantFilesCalls } from "./assistant-files";
import { billingCalls } from "./billing";
import { calendarCalls } from "./calendar";
import type { CallKind, ServerCall } from "./call";
import { callsCalls } from "./calls";
import { chatsCalls } from "./chats";
import { checksCalls } from "./checks";
import { commentsCalls } from "./comments";
import { companionCalls } from "./companion";
import { connectionsCalls } from "./connections";
import { documentLinksCalls } from "./document-links";
import { documentsCalls } from "./documents";
import { driveCalls } from "./drive";
import { entitiesCalls } from "./entities";
import { equipmentCalls } from "./equipment";
import { feedCalls } from "./feed";
import { filesCalls } from "./files";
import { floorPlansCalls } from "./floor-plans";
import { foldersCalls } from "./folders";
import { geoCalls } from "./geo";
import { gettingStartedCalls } from "./getting-started";
import { guidesCalls } from "./guides";
import { inboxCalls } from "./inbox";
import { inboxViewsCalls } from "./inbox-views";
import { invoicesCalls } from "./invoices";
import { itemGroupsCalls } from "./item-groups";
import { jobCandidatesCalls } from "./job-candidates";
import { jobDatesCalls } from "./job-dates";
import { jobPeopleCalls } from "./job-people";
import { jobSuggestionsCalls } from "./job-suggestions";
import { jobsCalls } from "./jobs";
import { lineInstallsCalls } from "./line-installs";
import { linesCalls } from "./lines";
import { liveCalls } from "./live";
import { locationCalls } from "./location";
import { mailDelegatesCalls } from "./mail-delegates";
import { materialTypesCalls } from "./material-types";
import { materialsCalls } from "./materials";
import { meCalls } from "./me";
import { notificationsCalls } from "./notifications";
import { numbersCalls } from "./numbers";
import { onceHintsCalls } from "./once-hints";
import { orderPagesCalls } from "./order-pages";
import { orgsCalls } from "./orgs";
import { paperCalls } from "./paper";
import { photoPlacesCalls } from "./photo-places";
import { portalCalls } from "./portal";
import { priceVariantsCalls } from "./price-variants";
import { pricingCalls } from "./pricing";
import { printJobsCalls } from "./print-jobs";
import { processesCalls } from "./processes";
import { productsCalls } from "./products";
import { progressCalls } from "./progress";
import { purchasesCalls } from "./purchases";
import { quotesCalls } from "./quotes";
import { reportsCalls } from "./reports";
import { routesCalls } from "./routes";
import { sameNamesCalls } from "./same-names";
import { scriptsCalls } from "./scripts";
import { searchCalls } from "./search";
import { signSpotsCalls } from "./sign-spots";
import { timelineCalls } from "./timeline";
import { todosCalls } from "./todos";
import { undoCalls } from "./undo";
import { usageCalls } from "./usage";
import { venueScansCalls } from "./venue-scans";
import { venueSiteCalls } from "./venue-site";
import { whatsNewCalls } from "./whats-new";
import { xeroCalls } from "./xero";

/** Every area of the server. Files of the app import this one for its types alone. */
export const callAreas = {
  agent: agentCalls,
  aiPrices: aiPricesCalls,
  artwork: artworkCalls,
  artworkFiles: artworkFilesCalls,
  assistantFiles: assistantFilesCalls,
  billing: billingCalls,
  calendar: calendarCalls,
  calls: callsCalls,
  chats: chatsCalls,
  checks: checksCalls,
  comments: commentsCalls,
  companion: companionCalls,
  connections: connectionsCalls,
  documentLinks: documentLinksCalls,
  documents: documentsCalls,
  drive: driveCalls,
  entities: entitiesCalls,
  equipment: equipmentCalls,
  feed: feedCalls,
  files: filesCalls,
  floorPlans: floorPlansCalls,
  folders: foldersCalls,
  geo: geoCalls,
  gettingStarted: gettingStartedCalls,
  guides: guidesCalls,
  inbox: inboxCalls,
  inboxViews: inboxViewsCalls,
  invoices: invoicesCalls,
  itemGroups: itemGroupsCalls,
  jobCandidates: jobCandidatesCalls,
  jobDates: jobDatesCalls,
  jobPeople: jobPeopleCalls,
  jobs: jobsCalls,
  jobSuggestions: jobSuggestionsCalls,
  lineInstalls: lineInstallsCalls,
  lines: linesCalls,
  live: liveCalls,
  location: locationCalls,
  mailDelegates: mailDelegatesCalls,
  materials: materialsCalls,
  materialTypes: materialTypesCalls,
  me: meCalls,
  notifications: notificationsCalls,
  numbers: numbersCalls,
  onceHints: onceHintsCalls,
  orderPages: orderPagesCalls,
  orgs: orgsCalls,
  paper: paperCalls,
  photoPlaces: photoPlacesCalls,
  portal: portalCalls,
  priceVariants: priceVariantsCalls,
  pricing: pricingCalls,
  printJobs: printJobsCalls,
  processes: processesCalls,
  products: productsCalls,
  progress: progressCalls,
  purchases: purchasesCalls,
  quotes: quotesCalls,
  reports: reportsCalls,
  routes: routesCalls,
  sameNames: sameNamesCalls,
  scripts: scriptsCalls,
  search: searchCalls,
  signSpots: signSpotsCalls,
  timeline: timelineCalls,
  todos: todosCalls,
  undo: undoCalls,
  usage: usageCalls,
  venueScans: venueScansCalls,
  venueSite: venueSiteCalls,
  whatsNew: whatsNewCalls,
  xero: xeroCalls,
};

/** The type check tells here of a path that doesn't begin with its area's name. */
callAreas satisfies {
  /**
   * `satisfies` checks without widening, so `callAreas` keeps the exact paths that the types below
   * read from it.
   */
  [Area in keyof typeof callAreas]: {
    /**
     * A path with another beginning gets the sentence itself as its required type. A call is no
     * such text, so the error shows the sentence: "jobs:list" under `agent` would be told `It
     * begins with "agent:"`.
     */
    [Path in keyof (typeof callAreas)[Area]]: Path extends `${Area}:${string}`
      ? ServerCall
      : `It begins with "${Area}:"`;
  };
};

/**
 * A union of the areas' objects. `keyof` on a union gives only the names common to all its
 * members, so it has to be merged before paths can be read from it.
 */
type AreaCalls = (typeof callAreas)[keyof typeof callAreas];
/**
 * Turns a union into an intersection. The first condition runs for each member apart and makes a
 * function that takes it; the one type inferred from all their parameters must suit each, so `{ a:
 * 1 } | { b: 2 }` becomes `{ a: 1 } & { b: 2 }`. The check of beginnings above keeps a path from
 * standing in two areas, where its two calls would be mixed into one type.
 */
type Merged<Area> = (Area extends unknown ? (area: Area) => void : never) extends (merged: infer All) => void
  ? All
  : never;

/** Every call by its path. */
type ServerCalls = Merged<AreaCalls>;

/**
 * Maps each path to itself or to `never`, then reads all the values as one union, in which `never`
 * vanishes. `& string` lets the result stand in template texts.
 */
export type PathOf<Kind extends CallKind> = {
  /**
   * A call whose `kind` is "query" keeps its path for `PathOf<"query">` and gives `never` for
   * `PathOf<"mutation">`.
   */
  [Path in keyof ServerCalls]: ServerCalls[Path] extends { kind: Kind } ? Path : never;
}[keyof ServerCalls] &
  string;

/**
 * The `kind` of the call alone decides between this and `MutationPath`; the wording of the path
 * plays no part.
 */
export type QueryPath = PathOf<"query">;
export type MutationPath = PathOf<"mutation">;
/**
 * The bound for the lookups below. A call of any further kind would have no `ArgsOf` or `AnswerOf`
 * until its paths are joined in here.
 */
export type CallPath = QueryPath | MutationPath;

/**
 * `NonNullable` takes off a null or undefined that `types` may be declared with, as "args" and
 * "answer" can't be read through those.
 */
type TypesOf<Path extends CallPath> = NonNullable<ServerCalls[Path]["types"]>;
/**
 * A union of paths gives a union of arguments, so pass one exact path to keep a call and its
 * arguments together.
 */
export type ArgsOf<Path extends CallPath> = TypesOf<Path>["args"];
/**
 * `WithinOf` in `always-there.ts` walks this type, so a change to a declared answer can call for a
 * change in the table there.
 */
export type AnswerOf<Path extends CallPath> = TypesOf<Path>["answer"];

/** The arguments in a call's parameter list: they may be left out when every one of them may. */
export type GivenArgs<Path extends CallPath, None = never> =
  Record<never, never> extends ArgsOf<Path> ? [args?: ArgsOf<Path> | None] : [args: ArgsOf<Path> | None];
