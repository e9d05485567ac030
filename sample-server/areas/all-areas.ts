import type { callAreas } from "../../src/server-calls/all-calls";
import type { Answers } from "../engine/answers";
import { agent } from "./agent/answers";
import { aiPrices } from "./ai-prices/answers";
import { artwork } from "./artwork/answers";
import { artworkFiles } from "./artwork-files/answers";
import { assistantFiles } from "./assistant-files";
import { billing } from "./billing/answers";
import { calendar } from "./calendar/answers";
import { calls } from "./calls/answers";
import { chats } from "./chats/answers";
import { checks } from "./checks/answers";
import { comments } from "./comments/answers";
import { companion } from "./companion/answers";
import { connections } from "./connections/answers";
import { documentLinks } from "./document-links";
import { documents } from "./documents/answers";
import { drive } from "./drive/answers";
import { entities } from "./entities/answers";
import { equipment } from "./equipment/answers";
import { feed } from "./feed";
import { files } from "./files/answers";
import { floorPlans } from "./floor-plans/answers";
import { folders } from "./folders/answers";
import { geo } from "./geo";
import { gettingStarted } from "./getting-started/answers";
import { guides } from "./guides/answers";
import { inbox } from "./inbox/answers";
import { inboxViews } from "./inbox-views";
import { invoices } from "./invoices/answers";
import { itemGroups } from "./item-groups/answers";
import { jobCandidates } from "./job-candidates/answers";
import { jobDates } from "./job-dates/answers";
import { jobPeople } from "./job-people/answers";
import { jobSuggestions } from "./job-suggestions/answers";
import { jobs } from "./jobs/answers";
import { lineInstalls } from "./line-installs/answers";
import { lines } from "./lines/answers";
import { live } from "./live";
import { location } from "./location/answers";
import { mailDelegates } from "./mail-delegates";
import { materialTypes } from "./material-types/answers";
import { materials } from "./materials";
import { me } from "./me/answers";
import { notifications } from "./notifications/answers";
import { numbers } from "./numbers/answers";
import { onceHints } from "./once-hints/answers";
import { orderPages } from "./order-pages/answers";
import { orgs } from "./orgs/answers";
import { paper } from "./paper/answers";
import { photoPlaces } from "./photo-places/answers";
import { portal } from "./portal/answers";
import { priceVariants } from "./price-variants/answers";
import { pricing } from "./pricing";
import { printJobs } from "./print-jobs/answers";
import { processes } from "./processes/answers";
import { products } from "./products/answers";
import { progress } from "./progress";
import { purchases } from "./purchases/answers";
import { quotes } from "./quotes/answers";
import { reports } from "./reports/answers";
import { routes } from "./routes/answers";
import { sameNames } from "./same-names";
import { scripts } from "./scripts/answers";
import { search } from "./search";
import { signSpots } from "./sign-spots/answers";
import { timeline } from "./timeline/answers";
import { todos } from "./todos/answers";
import { undo } from "./undo";
import { usage } from "./usage/answers";
import { venueScans } from "./venue-scans/answers";
import { venueSite } from "./venue-site/answers";
import { whatsNew } from "./whats-new/answers";
import { xero } from "./xero/answers";

/** What answers each area of calls. An area, or a call of one, that isn't answered is an error for the type check. */
export const allAreas: { [Area in keyof typeof callAreas]: Answers<(typeof callAreas)[Area]> } = {
  agent,
  aiPrices,
  artwork,
  artworkFiles,
  assistantFiles,
  billing,
  calendar,
  calls,
  chats,
  checks,
  comments,
  companion,
  connections,
  documentLinks,
  documents,
  drive,
  entities,
  equipment,
  feed,
  files,
  floorPlans,
  folders,
  geo,
  gettingStarted,
  guides,
  inbox,
  inboxViews,
  invoices,
  itemGroups,
  jobCandidates,
  jobDates,
  jobPeople,
  jobs,
  jobSuggestions,
  lineInstalls,
  lines,
  live,
  location,
  mailDelegates,
  materials,
  materialTypes,
  me,
  notifications,
  numbers,
  onceHints,
  orderPages,
  orgs,
  paper,
  photoPlaces,
  portal,
  priceVariants,
  pricing,
  printJobs,
  processes,
  products,
  progress,
  purchases,
  quotes,
  reports,
  routes,
  sameNames,
  scripts,
  search,
  signSpots,
  timeline,
  todos,
  undo,
  usage,
  venueScans,
  venueSite,
  whatsNew,
  xero,
};
