import type { venueScansCalls } from "../../../src/server-calls/venue-scans";
import type { Answers } from "../../engine/answers";

export const venueScansAnswers: Answers<typeof venueScansCalls> = {};
