/*
 * Answers the calls about scripts: listing and showing them, drafting and keeping them, running
 * them, and changing their program by chat. Runs are kept with the program as it was at the start,
 * and how far they are is worked out from the clock whenever they are read. A chat request leaves
 * a proposal beside the program it was written for, and approving it works only while the script
 * still has that program. Calls that alter a script or its chat first ask for a manager; starting
 * one doesn't.
 */
import type { ListedScript, Script } from "../../../src/records/scripts";
import type { scriptsCalls } from "../../../src/server-calls/scripts";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit, Writer } from "../../engine/store";
import { entities } from "../entities/tables";
import { linesToMake } from "../lines/job-lines";
import { managersOnly } from "../orgs/roles";
import { runScript } from "./carrying-out";
import { changed, drafted } from "./drafting";
import { flowOf } from "./program";
import type { StoredScript } from "./rows";
import { runAt } from "./running";
import { scriptMessages, scriptRuns, scripts } from "./tables";
import { whenWords } from "./when";

/**
 * Called before anything else in each answer that needs it, so a refusal comes before any reading
 * or writing.
 */
const refuseUnlessManager = managersOnly("An owner or admin looks after the scripts.");

/**
 * A script without an original, such as one saved from a draft, never counts as changed.
 */
const isChanged = ({ code, original }: StoredScript): boolean => original !== undefined && code !== original;

/** The newest first. */
const runsOf = (scriptId: string, { list, now }: Visit) =>
  list(scriptRuns, { scriptId })
    .sort((one, other) => other.createdAt - one.createdAt)
    .map((run) => runAt(run, now));

function asSent(script: StoredScript, visit: Visit): Script {
  const { original: _original, ...kept } = script;
  // The switched-on print file scripts are tried in turn, so a place among them means something
  // only for these.
  const tried = visit.list(scripts, { runsWhen: "print_file", enabled: true });
  // A script that isn't among them gives -1 + 1 = 0, which leaves the place out below. The second
  // of three gives { at: 2, of: 3 }.
  const at = tried.findIndex(({ _id }) => _id === script._id) + 1;
  return {
    ...kept,
    changed: isChanged(script),
    whenWords: whenWords(script.runsWhen, script.detail),
    flow: flowOf(script.code),
    place: at ? { at, of: tried.length } : undefined,
    runs: runsOf(script._id, visit),
  };
}

function asListed(script: StoredScript, visit: Visit): ListedScript {
  const { _id, name, summary, runsWhen, detail, enabled } = script;
  // Runs come newest first, so this is the latest one, or undefined for a script that has never
  // run.
  const [last] = runsOf(_id, visit);
  return {
    _id,
    name,
    summary,
    runsWhen,
    enabled,
    whenWords: whenWords(runsWhen, detail),
    changed: isChanged(script),
    lastRun: last && { at: last.createdAt, status: last.status },
  };
}

const MOST_PLACES = 12;

export const scriptsAnswers: Answers<typeof scriptsCalls> = {
  "scripts:list": (_args, visit) => visit.list(scripts).map((script) => asListed(script, visit)),

  "scripts:get": ({ scriptId }, visit) => {
    const script = visit.see(scripts, scriptId);
    return script ? asSent(script, visit) : null;
  },

  "scripts:places": ({ on }, visit) => {
    const jobs = visit.list(entities, { kind: "project", stage: "in_progress" });
    // Jobs and lines alike stop at twelve; for lines the cut comes after those of all jobs are put
    // together, so the first jobs may fill the list.
    if (on === "job") return jobs.slice(0, MOST_PLACES).map(({ _id, name }) => ({ _id, name }));
    return jobs
      .flatMap((job) => linesToMake(job._id, visit).map(({ _id, name }) => ({ _id, name, job: job.name })))
      .slice(0, MOST_PLACES);
  },

  "scripts:chat": ({ scriptId }, { list }) =>
    list(scriptMessages, { scriptId }).map(({ scriptId: _script, ...message }) => message),

  "scripts:runInfo": ({ runId }, visit) => {
    const run = visit.see(scriptRuns, runId);
    // Looked up only when the run is there; without either of them the answer is null.
    const script = run && visit.see(scripts, run.scriptId);
    if (!run || !script) return null;
    const { name, runsWhen, detail, code } = script;
    // The flow is drawn from the program that the run used, not from today's, so the lines in its
    // log still fit. Whether the two differ is told apart from it.
    return {
      run: runAt(run, visit.now),
      script: { name, runsWhen, detail },
      flow: flowOf(run.code),
      changedSince: run.code !== code,
    };
  },

  "scripts:buttons": ({ on }, { list }) =>
    list(scripts, { runsWhen: on, enabled: true }).map(({ _id, name, summary }) => ({ _id, name, summary })),

  "scripts:progress": ({ runId }, { see, now }) => {
    const run = see(scriptRuns, runId);
    // The outcome is settled when the run is kept; runAt only holds it back until enough time has
    // passed, so the caller has to ask again.
    return run ? runAt(run, now) : null;
  },

  "scripts:draft": ({ words }, visit) => {
    refuseUnlessManager(visit);
    return drafted(words.trim());
  },

  "scripts:save": ({ scriptId, code, ...script }, visit) => {
    refuseUnlessManager(visit);
    return visit.change({ summary: `Kept the script ${script.name}` }, ({ add, patch }) => {
      // Without a code the kept program stays and only the other fields change.
      if (scriptId) return { scriptId: patch(scripts, scriptId, { ...script, ...(code && { code }) })._id };
      if (!code) throw new Refusal(422, "There is no program to keep.");
      // A new script starts switched off, so it doesn't run by itself until somebody switches it
      // on.
      return { scriptId: add(scripts, { ...script, code, enabled: false })._id };
    });
  },

  "scripts:switch": ({ scriptId, enabled }, visit) => {
    refuseUnlessManager(visit);
    const { name } = visit.get(scripts, scriptId);
    const summary = `Switched ${name} ${enabled ? "on" : "off"}`;
    visit.change({ summary }, ({ patch }) => patch(scripts, scriptId, { enabled }));
  },

  "scripts:start": ({ scriptId, trial = false, ...place }, visit) => {
    const script = visit.get(scripts, scriptId);
    // Both ways below share this, and the run is kept even for a trial, because its progress is
    // asked for by the returned id.
    const start = (records: Writer) => ({
      runId: runScript(script, { ...place, trial, by: visit.staff.name }, visit, records),
    });
    // The change is told of on the job if one is given, otherwise on the line.
    const about = { entityId: place.projectId ?? place.itemId, summary: `Ran ${script.name}` };
    // A trial changes nothing, so there is nothing to tell of it or to take back.
    return trial ? visit.quietly(start) : visit.change(about, start);
  },

  "scripts:reset": ({ scriptId }, visit) => {
    refuseUnlessManager(visit);
    const { original } = visit.get(scripts, scriptId);
    // Nothing happens to a script that has no original to go back to.
    if (original) visit.quietly(({ patch }) => patch(scripts, scriptId, { code: original }));
  },

  "scripts:remove": ({ scriptId }, visit) => {
    refuseUnlessManager(visit);
    if (visit.get(scripts, scriptId).starter) throw new Refusal(422, "It came with Zovri. Switch it off instead.");
    visit.quietly(({ remove }) => remove(scripts, scriptId));
  },

  "scripts:ask": ({ scriptId, words, runId }, visit) => {
    refuseUnlessManager(visit);
    const { code, runsWhen, detail } = visit.get(scripts, scriptId);
    // A run id marks the request as a fix of something that went wrong, which lets the reply mend
    // an unknown swatch.
    const { words: said, proposal } = changed(words, code, runId !== undefined);
    // Undefined when the reply is only words; spreading it into the message below then adds
    // nothing.
    const answer = proposal && {
      proposal: { ...proposal, whenWords: whenWords(runsWhen, detail) },
      baseCode: code,
      status: "proposed" as const,
    };
    // The question is added before the reply, so the chat keeps their order.
    visit.quietly(({ add }) => {
      add(scriptMessages, { scriptId, author: "person", words });
      add(scriptMessages, { scriptId, author: "assistant", words: said, ...answer });
    });
  },

  "scripts:approveChange": ({ messageId }, visit) => {
    refuseUnlessManager(visit);
    const { scriptId, proposal, baseCode, status } = visit.get(scriptMessages, messageId);
    // A proposal replaces the whole program, so approving one written for an older program would
    // lose what has changed since.
    if (!proposal || status !== "proposed" || visit.get(scripts, scriptId).code !== baseCode)
      throw new Refusal(422, "The script has changed since this was written. Ask again.");
    visit.quietly(({ list, patch }) => {
      patch(scripts, scriptId, { code: proposal.code });
      // Two open proposals may share a base. Approving one changes the program, so the other can
      // no longer fit and is marked as overtaken in the same step.
      for (const { _id } of list(scriptMessages, { scriptId, status: "proposed" }))
        patch(scriptMessages, _id, { status: _id === messageId ? "approved" : "overtaken" });
    });
  },

  "scripts:declineChange": ({ messageId }, visit) => {
    refuseUnlessManager(visit);
    // Only the message changes; the program stays as it is.
    visit.quietly(({ patch }) => patch(scriptMessages, messageId, { status: "declined" }));
  },
};
