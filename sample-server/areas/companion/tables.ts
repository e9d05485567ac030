import { type Row, table } from "../../engine/table";
import { type StoredCall, sampleCalls } from "./sample";

/** Everybody's own voice calls. */
export const companionCallsMade = table<StoredCall>("companion-call", sampleCalls, (call, { _id }) =>
  call.staffId === _id ? call : undefined,
);

/** How hard the assistant thinks for each person, under their id. */
export const talkSettings = table<Row & { intelligence: string }>("talk-settings", () => []);
