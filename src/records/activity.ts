import type { StatusWords } from "./status-words";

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
