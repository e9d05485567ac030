/*
 * Starts a reading with a POST and reports on it with a GET that can be repeated. The POST works
 * out the whole job at once and stores it with its starting time; a GET shows as much of it as the
 * time passed allows, so nothing has to run in between.
 */
import type { JobProposal } from "../../../src/records/job-proposals";
import type { Instant } from "../../../src/records/time";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { type Row, table } from "../../engine/table";
import { readRequest } from "../job-candidates/read-order";
import { requests } from "../job-candidates/tables";
import { photographedOrder } from "./photographed-order";

/** What is read is known from the start; how much of it shows follows from the time since then. */
interface ReadingRun extends Row {
  startedAt: Instant;
  job: JobProposal;
}

const runs = table<ReadingRun>("reading", () => []);

/** How long a reading takes, in milliseconds. */
const TAKES = 10_000;

/** Having what customers sent read into a job. */
export const readingAddresses = {
  "POST /api/jobs/parse": async (visit: Visit, request: Request) => {
    const form = await request.formData();
    const [candidateId] = form.getAll("candidateId");
    const photos = form.getAll("files").flatMap((file) => (typeof file === "string" ? [] : (file.name ?? "")));
    if (typeof candidateId !== "string" && !photos.length) throw new Refusal(422, "There is nothing to read.");
    // A candidate goes before photos: if both are sent, its request is read and the photos are not
    // used.
    const wanted = typeof candidateId === "string" ? visit.get(requests, candidateId) : undefined;
    const run = visit.quietly(({ add }) =>
      add(runs, {
        startedAt: visit.now,
        job: wanted ? readRequest(wanted, visit) : photographedOrder(photos, visit.now),
      }),
    );
    return Response.json({ value: { runId: run._id } });
  },

  "GET /api/jobs/parse": (visit: Visit, request: Request) => {
    const run = visit.get(runs, new URL(request.url).searchParams.get("run") ?? "");
    return Response.json({ value: stateOf(run, visit.now) });
  },
};

function stateOf({ startedAt, job }: ReadingRun, now: Instant) {
  const { lines } = job;
  const cited = job.cited ?? [];
  // Capped at 1, so that the test for being done holds at any later time too.
  const share = Math.min((now - startedAt) / TAKES, 1);
  if (share === 1) return { status: "done", result: { job } };
  // With four lines a new one shows every two seconds: after 5 seconds, 0.5 * 5 gives 2. The added
  // 1 leaves time for opening at the start and lets the last line show before the reading is done.
  const found = Math.floor(share * (lines.length + 1));
  const step = found ? `Reading ${cited[found % cited.length]?.name}` : "Opening what they sent";
  return { status: "running", step, result: { live: { partial: { cited, lines: lines.slice(0, found) } } } };
}
