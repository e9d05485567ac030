/*
 * Declares the table of what came in, filled from the sample.
 */
import { table } from "../../engine/table";
import type { Incoming } from "./rows";
import { sampleIncoming } from "./sample";

export const incoming = table<Incoming>("incoming", sampleIncoming);
