import type { signSpotsCalls } from "../../../src/server-calls/sign-spots";
import type { Answers } from "../../engine/answers";
import { entities, liveLinesOf } from "../entities/tables";
import { signSpots } from "./tables";

export const signSpotsAnswers: Answers<typeof signSpotsCalls> = {
  "signSpots:forJob": ({ jobId }, visit) => ({
    lines: liveLinesOf(visit.get(entities, jobId)._id, visit).map(({ _id: lineId }) => ({
      lineId,
      spot: visit.list(signSpots, { lineId })[0],
    })),
  }),
};
