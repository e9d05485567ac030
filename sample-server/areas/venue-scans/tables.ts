/*
 * Declares the table of scans, along with its sample rows.
 */
import { table } from "../../engine/table";
import type { StoredScan } from "./rows";
import { sampleScans } from "./sample";

export const venueScans = table<StoredScan>("scan", sampleScans);
