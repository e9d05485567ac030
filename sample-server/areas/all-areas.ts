import { artworkFiles } from "./artwork-files/answers";
import { assistantFiles } from "./assistant-files";
import { calls } from "./calls/answers";
import { chats } from "./chats/answers";
import { comments } from "./comments/answers";
import { entities } from "./entities/answers";
import { feed } from "./feed";
import { files } from "./files/answers";
import { geo } from "./geo/answers";
import { inbox } from "./inbox/answers";
import { jobDates } from "./job-dates/answers";
import { jobPeople } from "./job-people/answers";
import { jobSuggestions } from "./job-suggestions/answers";
import { jobs } from "./jobs/answers";
import { lineInstalls } from "./line-installs/answers";
import { live } from "./live";
import { location } from "./location/answers";
import { me } from "./me/answers";
import { orgs } from "./orgs/answers";
import { portal } from "./portal/answers";
import { pricing } from "./pricing";
import { printJobs } from "./print-jobs/answers";
import { sameNames } from "./same-names";
import { undo } from "./undo";
import { venueSite } from "./venue-site/answers";

/** What answers each area of calls. */
export const allAreas = {
  artworkFiles,
  assistantFiles,
  calls,
  chats,
  comments,
  entities,
  feed,
  files,
  geo,
  inbox,
  jobDates,
  jobPeople,
  jobSuggestions,
  jobs,
  lineInstalls,
  live,
  location,
  me,
  orgs,
  portal,
  pricing,
  printJobs,
  sameNames,
  undo,
  venueSite,
};
