import { artworkFiles } from "./artwork-files";
import { calls } from "./calls";
import { entities } from "./entities";
import { feed } from "./feed";
import { geo } from "./geo";
import { jobDates } from "./job-dates";
import { jobs } from "./jobs";
import { live } from "./live";
import { location } from "./location";
import { me } from "./me";
import { orgs } from "./orgs";
import { portal } from "./portal";
import { pricing } from "./pricing";

/** What answers each area of calls. */
export const allAreas = {
  artworkFiles,
  calls,
  entities,
  feed,
  geo,
  jobDates,
  jobs,
  live,
  location,
  me,
  orgs,
  portal,
  pricing,
};
