import type { signSpotsCalls } from "../../../src/server-calls/sign-spots";
import type { Answers } from "../../engine/answers";

export const signSpots: Answers<typeof signSpotsCalls> = {};
