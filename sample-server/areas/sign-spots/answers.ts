import type { signSpotsCalls } from "../../../src/server-calls/sign-spots";
import type { Answers } from "../../engine/answers";
import { found } from "../entities/records";
import { liveLinesOf } from "../entities/tables";
import { signSpots as spots } from "./tables";

export const signSpots: Answers<typeof signSpotsCalls> = {
  "signSpots:forJob": ({ jobId }, visit) => ({
    lines: liveLinesOf(found(visit, jobId)._id, visit).map(({ _id: lineId }) => ({
      lineId,
      spot: visit.list(spots, { lineId })[0],
    })),
  }),
};
