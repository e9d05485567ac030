/*
 * Declares the table of material uses, along with its sample rows.
 */
import { table } from "../../engine/table";
import type { StoredUse } from "./rows";
import { sampleUses } from "./sample";

export const materialUses = table<StoredUse>("material-use", sampleUses);
