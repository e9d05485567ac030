import type { StatusWords } from "./status-words";
import type { Instant } from "./time";

/** The kinds of thing that people do, in the order in which they are offered. */
export const ACTIVITY_KINDS = [
  { key: "edited", label: "Edits", color: "#0EA5E9" },
  { key: "status", label: "Status", color: "#8B5CF6" },
  { key: "added", label: "Lines added", color: "#10B981" },
  { key: "created", label: "Created", color: "#EC4899" },
  { key: "note", label: "Notes", color: "#F59E0B" },
  { key: "done", label: "Finished", color: "#14B8A6" },
  { key: "message", label: "Messages", color: "#3B82F6" },
  { key: "money", label: "Money", color: "#16A34A" },
  { key: "files", label: "Files", color: "#F97316" },
  { key: "material", label: "Materials", color: "#78716C" },
  { key: "steps", label: "Steps", color: "#0891B2" },
  { key: "action", label: "Other actions", color: "#6366F1" },
  { key: "other", label: "Other", color: "#A1A1AA" },
] as const satisfies StatusWords[];
export type ActivityKind = (typeof ACTIVITY_KINDS)[number]["key"];

/** Something that somebody did, as the server tells it. */
export interface TimelineEntry {
  _id: string;
  at: Instant;
  /** One of `ACTIVITY_KINDS`, or one yet to come. */
  kind: string;
  /** "assistant" and "system" are no people. */
  who?: { _id: string; name?: string; kind?: string };
  /** "Added 3 lines". */
  summary: string;
  job?: { _id: string; code?: string; name?: string };
  /** What was changed; of kind "project" it is the job itself. */
  record?: { _id: string; kind: string; name?: string; href?: string };
  thread?: { _id: string; subject?: string };
  /** The e-mail that set off what happened by itself. */
  because?: { threadId?: string; name?: string; email: string };
  /** Who had the assistant do it. */
  askedBy?: { name?: string };
}
