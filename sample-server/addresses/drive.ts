/*
 * Serves a stored file by its id in the view that the address asks for, or refuses with a reason.
 */
import { Refusal } from "../answers";
import { sampleContent, viewOf } from "../file-views";
import { storedFiles } from "../stored-files";
import type { Addresses } from "./address";

/** The files that the business keeps, by their ids. */
export const driveAddresses: Addresses = {
  "GET /api/drive/:file": (visit, request, id = "") => {
    const file = visit.see(storedFiles, id);
    // This comes first, so a role without job files gets the same refusal whether the file exists
    // or not.
    if (!file && !visit.role.jobFiles) throw new Refusal(403, "Your role doesn't see this file.");
    if (!file?.hasBytes) throw new Refusal(404, "This file isn't here any more.");
    return viewOf(file, sampleContent(file), new URL(request.url).searchParams);
  },
};
