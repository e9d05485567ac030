import { pricing } from "./pricing";

/** What answers each area of calls. */
export const allAreas = { pricing };
