import { table } from "../../engine/table";

/** Who has seen which hint. */
export const seenHints = table<{ _id: string; userId: string; key: string }>("seen-hint", () => []);
