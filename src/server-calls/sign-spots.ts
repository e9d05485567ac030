import type { SignSpot } from "@/records/sign-spots";
import { answers, query, text } from "./call";

export const signSpotsCalls = {
  /** Where each line of a job goes at its venue. */
  "signSpots:forJob": query({ jobId: text }, answers<{ lines: { lineId: string; spot?: SignSpot }[] }>()),
};
