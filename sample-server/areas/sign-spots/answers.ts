/*
 * Pairs every line of a job with the first sign spot listed for it; a line without one still gets
 * its entry, with the spot undefined.
 */
import type { signSpotsCalls } from "../../../src/server-calls/sign-spots";
import type { Answers } from "../../engine/answers";
import { entities } from "../entities/tables";
import { linesOf } from "../lines/job-lines";
import { signSpots } from "./tables";

export const signSpotsAnswers: Answers<typeof signSpotsCalls> = {
  "signSpots:forJob": ({ jobId }, visit) => ({
    lines: linesOf(visit.get(entities, jobId)._id, visit).map(({ _id: lineId }) => ({
      lineId,
      spot: visit.list(signSpots, { lineId })[0],
    })),
  }),
};
