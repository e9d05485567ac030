import { JOB_STAGES } from "./status-words";
import type { Instant } from "./time";

/** What can start a script. */
export const SCRIPT_RUNS_WHEN = ["print_file", "artwork", "line", "job", "stage", "timetable"] as const;
export type ScriptTrigger = (typeof SCRIPT_RUNS_WHEN)[number];

export const SCRIPT_DAYS = ["mon", "tue", "wed", "thu", "fri", "sat", "sun"] as const;
export type ScriptDay = (typeof SCRIPT_DAYS)[number];

/** The stages of a job that a script can start on. */
export const SCRIPT_STAGES = JOB_STAGES.filter(({ key }) => !["enquiry", "quoting", "lost"].includes(key));

/** What belongs to the trigger: a stage, or days and an hour on the workshop's clock. */
export interface ScriptDetail {
  stage?: string;
  days?: ScriptDay[];
  hour?: number;
}

export const STAGE_UNLESS_SAID = "in_progress";
export const HOUR_UNLESS_SAID = 7;

export type ScriptRunStatus = "queued" | "running" | "done" | "stopped" | "failed";

/** Something that a run asked Zovri to do. */
export interface ScriptToolCall {
  tool: string;
  /** As it was sent. */
  args?: string;
  /** Zovri did it. */
  ok: boolean;
  /** What came back, or why it was refused. */
  answer?: string;
  /** Left undone, since the run was a trial. */
  trial?: boolean;
}

export interface ScriptRun {
  _id: string;
  scriptId: string;
  /** "stopped" when it found nothing to do. */
  status: ScriptRunStatus;
  /** It changes and keeps nothing. */
  trial?: boolean;
  trigger: ScriptTrigger;
  /** Who started it; nobody when it started by itself. */
  by?: string;
  /** The job or line that it ran on. */
  on?: string;
  itemId?: string;
  projectId?: string;
  createdAt: Instant;
  startedAt?: Instant;
  finishedAt?: Instant;
  said?: string[];
  /** For a person to check. */
  warnings?: string[];
  error?: string;
  errorLine?: number;
  /** The files that it kept: the line's print file, or one of the job's production files. */
  saved?: { name: string; to: string }[];
  asked?: ScriptToolCall[];
  /** The lines of the program that ran. */
  lines?: number[];
  log?: string;
}

/** One step of a program, and the lines that it stands on. */
export interface ScriptFlowNode {
  id: string;
  kind: string;
  label: string;
  note?: string;
  line: number;
  endLine: number;
  /** The steps inside it. */
  body?: ScriptFlowNode[];
  branches?: { label: string; nodes: ScriptFlowNode[] }[];
}

/** What a program does, as the server reads it. */
export interface ScriptFlow {
  problems?: { words: string; line: number }[];
  /** Whether the script fits a line's artwork. */
  fits?: { label: string; line: number; endLine: number; nodes: ScriptFlowNode[] };
  entry?: { nodes: ScriptFlowNode[] };
  /** The program's own named steps. */
  helpers?: { name: string; nodes: ScriptFlowNode[] }[];
}

/** The way in which print-file scripts are tried, and where one stands in it. */
export interface ScriptPlaceInOrder {
  at: number;
  of: number;
}

export interface Script {
  _id: string;
  name: string;
  summary: string;
  enabled: boolean;
  /** It came with Zovri: it can be switched off, but not removed. */
  starter?: boolean;
  /** It is no longer as Zovri wrote it. */
  changed?: boolean;
  runsWhen: ScriptTrigger;
  detail: ScriptDetail;
  /** When it runs, in the server's words. */
  whenWords?: string;
  code: string;
  flow?: ScriptFlow;
  place?: ScriptPlaceInOrder;
  runs: ScriptRun[];
}

export interface ListedScript
  extends Pick<Script, "_id" | "name" | "summary" | "runsWhen" | "whenWords" | "enabled" | "changed"> {
  lastRun?: Pick<ScriptRun, "status"> & { at: Instant };
}

/** A script that is run from a job or a line. */
export type ScriptButton = Pick<Script, "_id" | "name" | "summary">;

export type ScriptPlaceKind = "job" | "line";

/** A job or line to try a script on. */
export interface ScriptPlace {
  _id: string;
  name: string;
  /** The job of a line. */
  job?: string;
}

/** What the assistant has written after being told what is wanted; or what it still has to know. */
export interface ScriptDraft
  extends Partial<Pick<Script, "name" | "summary" | "runsWhen" | "detail" | "code" | "whenWords">> {
  question?: string;
  /** What it will do, step by step. */
  does?: string[];
}

/** A change of a script that the assistant has written. */
export interface ScriptProposal {
  code: string;
  whenWords?: string;
  does: string[];
}

export interface ScriptChatMessage {
  _id: string;
  /** "person", or else the assistant. */
  author: string;
  words: string;
  proposal?: ScriptProposal;
  /** The program that the proposal changes. */
  baseCode?: string;
  /** Of the proposal; anything but these three means that a later one went in first. */
  status?: "proposed" | "approved" | "declined" | "overtaken";
}

export interface ScriptRunInfo {
  run: ScriptRun;
  script: Pick<Script, "name" | "runsWhen" | "detail">;
  /** Of the program as it was for this run. */
  flow?: ScriptFlow;
  changedSince?: boolean;
}
