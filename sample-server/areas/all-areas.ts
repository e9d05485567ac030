import type { callAreas } from "../../src/server-calls/all-calls";
import type { Answers } from "../engine/answers";
import { agentAnswers } from "./agent/answers";
import { aiPricesAnswers } from "./ai-prices/answers";
import { artworkAnswers } from "./artwork/answers";
import { artworkFilesAnswers } from "./artwork-files/answers";
import { assistantFilesAnswers } from "./assistant-files";
import { billingAnswers } from "./billing/answers";
import { calendarAnswers } from "./calendar/answers";
import { callsAnswers } from "./calls/answers";
import { chatsAnswers } from "./chats/answers";
import { checksAnswers } from "./checks/answers";
import { commentsAnswers } from "./comments/answers";
import { companionAnswers } from "./companion/answers";
import { connectionsAnswers } from "./connections/answers";
import { documentLinksAnswers } from "./document-links/answers";
import { documentsAnswers } from "./documents/answers";
import { driveAnswers } from "./drive/answers";
import { entitiesAnswers } from "./entities/answers";
import { equipmentAnswers } from "./equipment/answers";
import { feedAnswers } from "./feed/answers";
import { filesAnswers } from "./files/answers";
import { floorPlansAnswers } from "./floor-plans/answers";
import { foldersAnswers } from "./folders/answers";
import { geoAnswers } from "./geo";
import { gettingStartedAnswers } from "./getting-started/answers";
import { guidesAnswers } from "./guides/answers";
import { inboxAnswers } from "./inbox/answers";
import { inboxViewsAnswers } from "./inbox-views";
import { invoicesAnswers } from "./invoices/answers";
import { itemGroupsAnswers } from "./item-groups/answers";
import { jobCandidatesAnswers } from "./job-candidates/answers";
import { jobDatesAnswers } from "./job-dates/answers";
import { jobPeopleAnswers } from "./job-people/answers";
import { jobSuggestionsAnswers } from "./job-suggestions/answers";
import { jobsAnswers } from "./jobs/answers";
import { lineInstallsAnswers } from "./line-installs/answers";
import { linesAnswers } from "./lines/answers";
import { liveAnswers } from "./live";
import { locationAnswers } from "./location/answers";
import { mailDelegatesAnswers } from "./mail-delegates/answers";
import { materialTypesAnswers } from "./material-types/answers";
import { materialsAnswers } from "./materials";
import { meAnswers } from "./me/answers";
import { notificationsAnswers } from "./notifications/answers";
import { numbersAnswers } from "./numbers/answers";
import { onceHintsAnswers } from "./once-hints/answers";
import { orderPagesAnswers } from "./order-pages/answers";
import { orgsAnswers } from "./orgs/answers";
import { paperAnswers } from "./paper/answers";
import { photoPlacesAnswers } from "./photo-places/answers";
import { portalAnswers } from "./portal/answers";
import { priceVariantsAnswers } from "./price-variants/answers";
import { pricingAnswers } from "./pricing/answers";
import { printJobsAnswers } from "./print-jobs/answers";
import { processesAnswers } from "./processes/answers";
import { productsAnswers } from "./products/answers";
import { progressAnswers } from "./progress";
import { purchasesAnswers } from "./purchases/answers";
import { quotesAnswers } from "./quotes/answers";
import { reportsAnswers } from "./reports/answers";
import { routesAnswers } from "./routes/answers";
import { sameNamesAnswers } from "./same-names";
import { scriptsAnswers } from "./scripts/answers";
import { searchAnswers } from "./search";
import { signSpotsAnswers } from "./sign-spots/answers";
import { timelineAnswers } from "./timeline/answers";
import { todosAnswers } from "./todos/answers";
import { undoAnswers } from "./undo";
import { usageAnswers } from "./usage/answers";
import { venueScansAnswers } from "./venue-scans/answers";
import { venueSiteAnswers } from "./venue-site/answers";
import { whatsNewAnswers } from "./whats-new/answers";
import { xeroAnswers } from "./xero/answers";

/** What answers each area of calls. An area, or a call of one, that isn't answered is an error for the type check. */
export const allAreas: { [Area in keyof typeof callAreas]: Answers<(typeof callAreas)[Area]> } = {
  agent: agentAnswers,
  aiPrices: aiPricesAnswers,
  artwork: artworkAnswers,
  artworkFiles: artworkFilesAnswers,
  assistantFiles: assistantFilesAnswers,
  billing: billingAnswers,
  calendar: calendarAnswers,
  calls: callsAnswers,
  chats: chatsAnswers,
  checks: checksAnswers,
  comments: commentsAnswers,
  companion: companionAnswers,
  connections: connectionsAnswers,
  documentLinks: documentLinksAnswers,
  documents: documentsAnswers,
  drive: driveAnswers,
  entities: entitiesAnswers,
  equipment: equipmentAnswers,
  feed: feedAnswers,
  files: filesAnswers,
  floorPlans: floorPlansAnswers,
  folders: foldersAnswers,
  geo: geoAnswers,
  gettingStarted: gettingStartedAnswers,
  guides: guidesAnswers,
  inbox: inboxAnswers,
  inboxViews: inboxViewsAnswers,
  invoices: invoicesAnswers,
  itemGroups: itemGroupsAnswers,
  jobCandidates: jobCandidatesAnswers,
  jobDates: jobDatesAnswers,
  jobPeople: jobPeopleAnswers,
  jobs: jobsAnswers,
  jobSuggestions: jobSuggestionsAnswers,
  lineInstalls: lineInstallsAnswers,
  lines: linesAnswers,
  live: liveAnswers,
  location: locationAnswers,
  mailDelegates: mailDelegatesAnswers,
  materials: materialsAnswers,
  materialTypes: materialTypesAnswers,
  me: meAnswers,
  notifications: notificationsAnswers,
  numbers: numbersAnswers,
  onceHints: onceHintsAnswers,
  orderPages: orderPagesAnswers,
  orgs: orgsAnswers,
  paper: paperAnswers,
  photoPlaces: photoPlacesAnswers,
  portal: portalAnswers,
  priceVariants: priceVariantsAnswers,
  pricing: pricingAnswers,
  printJobs: printJobsAnswers,
  processes: processesAnswers,
  products: productsAnswers,
  progress: progressAnswers,
  purchases: purchasesAnswers,
  quotes: quotesAnswers,
  reports: reportsAnswers,
  routes: routesAnswers,
  sameNames: sameNamesAnswers,
  scripts: scriptsAnswers,
  search: searchAnswers,
  signSpots: signSpotsAnswers,
  timeline: timelineAnswers,
  todos: todosAnswers,
  undo: undoAnswers,
  usage: usageAnswers,
  venueScans: venueScansAnswers,
  venueSite: venueSiteAnswers,
  whatsNew: whatsNewAnswers,
  xero: xeroAnswers,
};
