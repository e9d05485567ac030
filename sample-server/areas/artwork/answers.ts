/*
 * Answers the calls about artwork that came in by e-mail: what waits, placing it on lines, opening
 * zips and links, and setting entries aside. An entry is never removed here: it stops waiting when
 * it is done or while its file is on a line. The calls that write check the right to add files
 * first and put their writes into one change.
 */
import { lineCode } from "../../../src/records/lines";
import type { artworkCalls } from "../../../src/server-calls/artwork";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import { refuseUnlessAddsFiles } from "../artwork-files/proof-calls";
import { bringIn, placeOnLine } from "./placing";
import { matchOf, suggestionOf, waitingOn, warnsOfWeTransfer } from "./suggestions";
import { incoming } from "./tables";

export const artworkAnswers: Answers<typeof artworkCalls> = {
  "artwork:suggestions": ({ projectId }, visit) => ({
    suggestions: waitingOn(projectId, visit).map((entry) => suggestionOf(entry, visit)),
    warnWeTransfer: warnsOfWeTransfer(visit),
  }),

  "artwork:useSuggestions": ({ projectId, picks }, visit) => {
    refuseUnlessAddsFiles(visit);
    // Read once, before the change, so files that a zip brings in during this call aren't among
    // the picks yet. They are offered the next time.
    const waiting = waitingOn(projectId, visit);
    return visit.change({ entityId: projectId, summary: "Used artwork that came in", kind: "files" }, (records) => {
      const used: { name: string; newVersion: boolean }[] = [];
      const failed: { name: string; why: string }[] = [];
      let broughtIn = 0;
      for (const { key } of picks) {
        const entry = waiting.find(({ _id }) => _id === key);
        const match = entry && matchOf(entry, records);
        // A pick that can't be used is told in `failed`, and the others still go ahead.
        if (!entry) failed.push({ name: "One file", why: "Somebody has dealt with it already." });
        else if (entry.kind === "zip") broughtIn += bringIn(entry, records, visit);
        else if (match) used.push(placeOnLine(entry, match.line, records, visit));
        else failed.push({ name: entry.name, why: "No line matches its name." });
      }
      return { used, broughtIn, failed };
    });
  },

  "artwork:useMatching": ({ projectId }, visit) => {
    refuseUnlessAddsFiles(visit);
    const placed = visit.change(
      { entityId: projectId, summary: "Put artwork that came in on its lines", kind: "files" },
      (records) => {
        // Links go first, so that what they hold can be matched below. In the sample, the locked
        // one and the WeTransfer one are left for a person.
        for (const link of waitingOn(projectId, records))
          if (link.kind === "link" && !link.isLocked && link.service !== "wetransfer") bringIn(link, records, visit);
        // Read again from `records`, as the files just brought in are only in this second list.
        return waitingOn(projectId, records).flatMap((entry) => {
          const match = entry.kind === "file" ? matchOf(entry, records) : undefined;
          // A guess, or a name that fits two lines, isn't sure and goes on waiting.
          if (!match?.sure) return [];
          const { name, fileId } = placeOnLine(entry, match.line, records, visit);
          return { name, fileId, itemCode: lineCode(match.line.attributes), itemName: match.line.name };
        });
      },
    );
    // Counts what is still there after the change, such as zips, locked links and unsure files.
    return { placed, left: waitingOn(projectId, visit).length };
  },

  "artwork:downloadLink": ({ projectId, url }, visit) => {
    refuseUnlessAddsFiles(visit);
    const link = visit.list(incoming, { jobId: projectId, url }).find(({ kind }) => kind === "link");
    if (!link) throw new Refusal(422, "That link isn't in this job's emails any more.");
    if (link.isLocked) throw new Refusal(422, "It asks for a password. Open the link and download it instead.");
    const { name, holds } = link;
    // A link that is done is still found above, so asking twice gives the same answer without
    // adding its files again.
    if (!link.isDone)
      visit.change({ entityId: projectId, summary: `Downloaded ${name}`, kind: "files" }, (records) =>
        bringIn(link, records, visit),
      );
    // A link to a single file holds no list, so it answers `zip: false` and `opened: 0`, although
    // one file came in.
    return { name, zip: Boolean(holds), opened: holds?.length ?? 0 };
  },

  "artwork:dismissSuggestion": ({ projectId, key }, visit) => {
    refuseUnlessAddsFiles(visit);
    const { name } = visit.get(incoming, key);
    // The entry stays in the table and is only marked as done, which is what `waitingOn` passes
    // over.
    visit.change({ entityId: projectId, summary: `Said that ${name} is no artwork`, kind: "files" }, ({ patch }) =>
      patch(incoming, key, { isDone: true }),
    );
  },
};
