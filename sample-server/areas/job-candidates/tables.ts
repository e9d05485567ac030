import { hasPage } from "../../../src/records/role-pages";
import { table } from "../../engine/table";
import type { StoredRequest } from "./rows";
import { sampleRequests } from "./sample";

/** Those who look after new work see them, and a private one only the user whose mailbox it came into. */
export const requests = table<StoredRequest>("request", sampleRequests, (request, { _id, role }) =>
  hasPage(role, "requests") && (request.visibility !== "private" || request.mailbox === _id) ? request : undefined,
);
