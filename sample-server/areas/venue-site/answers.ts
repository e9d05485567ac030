/*
 * Joins the answers on sites, certificates and vehicles into one object, and adds the check of a
 * job's site, for which the job is looked up first.
 */
import type { venueSiteCalls } from "../../../src/server-calls/venue-site";
import type { Answers } from "../../engine/answers";
import { entities } from "../entities/tables";
import { certificateAnswers } from "./certificates";
import { siteCheckOf } from "./site-check";
import { siteAnswers } from "./sites";
import { vehicleAnswers } from "./vehicles";

export const venueSiteAnswers: Answers<typeof venueSiteCalls> = {
  ...siteAnswers,
  ...certificateAnswers,
  ...vehicleAnswers,

  "venueSite:jobCheck": ({ jobId }, visit) => siteCheckOf(visit.get(entities, jobId), visit),
};
