import type { Change } from "../../engine/history";
import { table } from "../../engine/table";
import { sampleHistory } from "./sample";

/** What was changed, oldest first. */
export const history = table<Change>("change", sampleHistory);
