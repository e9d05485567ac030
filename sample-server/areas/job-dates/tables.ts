import { table } from "../../engine/table";
import type { StoredJobDate } from "./rows";
import { sampleJobDates } from "./sample";

export const jobDates = table<StoredJobDate>("job-date", sampleJobDates);
