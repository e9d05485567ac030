import { table } from "../../engine/table";
import type { StoredPurchase } from "./rows";
import { samplePurchases } from "./sample";

/** Orders to suppliers. */
export const purchases = table<StoredPurchase>("purchase", samplePurchases);
