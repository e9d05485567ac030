import { artworkFiles } from "./artwork-files";
import { assistantFiles } from "./assistant-files";
import { calls } from "./calls";
import { chats } from "./chats";
import { comments } from "./comments";
import { entities } from "./entities";
import { feed } from "./feed";
import { files } from "./files";
import { geo } from "./geo";
import { inbox } from "./inbox";
import { jobDates } from "./job-dates";
import { jobPeople } from "./job-people";
import { jobSuggestions } from "./job-suggestions";
import { jobs } from "./jobs";
import { lineInstalls } from "./line-installs";
import { live } from "./live";
import { location } from "./location";
import { me } from "./me";
import { orgs } from "./orgs";
import { portal } from "./portal";
import { pricing } from "./pricing";
import { printJobs } from "./print-jobs";
import { sameNames } from "./same-names";
import { undo } from "./undo";
import { venueSite } from "./venue-site";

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
