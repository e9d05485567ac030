import { table } from "../../engine/table";
import type { StoredEvent } from "./rows";
import { sampleEvents } from "./sample";

/** What isn't for the whole team is seen by who made it and by the people on it. */
export const events = table<StoredEvent>("event", sampleEvents, (event, { _id }) => {
  const isTheirs = event.ownerId === _id || event.userIds.includes(_id);
  return isTheirs || event.visibility === "team" ? event : undefined;
});
