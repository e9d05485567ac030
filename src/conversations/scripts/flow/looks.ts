import type { IconName } from "@/platform/icon-name";
import type { ScriptTrigger } from "@/records/scripts";
import type { Tone } from "@/screen-kit/theme-tokens";

interface Look {
  icon: IconName;
  tone: Tone;
}

const CODE: Look = { icon: "code-slash-outline", tone: "neutral" };

/** How each kind of step looks. */
const STEP_KINDS: Record<string, Look | undefined> = {
  build: { icon: "print-outline", tone: "info" },
  ask: { icon: "git-network-outline", tone: "primary" },
  say: { icon: "chatbubble-outline", tone: "success" },
  warn: { icon: "warning-outline", tone: "warning" },
  log: { icon: "document-text-outline", tone: "neutral" },
  save: { icon: "download-outline", tone: "success" },
  stop: { icon: "stop-circle-outline", tone: "danger" },
  return: { icon: "return-down-back-outline", tone: "neutral" },
  if: { icon: "git-branch-outline", tone: "warning" },
  try: { icon: "shield-outline", tone: "warning" },
  loop: { icon: "repeat-outline", tone: "primary" },
  helper: { icon: "extension-puzzle-outline", tone: "primary" },
  with: { icon: "document-outline", tone: "neutral" },
  jump: { icon: "arrow-redo-outline", tone: "neutral" },
  pick: { icon: "filter-outline", tone: "primary" },
  code: CODE,
};

export const stepLook = (kind: string): Look => STEP_KINDS[kind] ?? CODE;

const TRIGGER_LOOKS: Record<ScriptTrigger, Look & { heading: string }> = {
  print_file: { icon: "print-outline", tone: "info", heading: "Starts when a print file is made" },
  artwork: { icon: "image-outline", tone: "success", heading: "Starts when artwork lands" },
  line: { icon: "hand-left-outline", tone: "primary", heading: "Starts from a button on a line" },
  job: { icon: "hand-left-outline", tone: "primary", heading: "Starts from Job actions" },
  stage: { icon: "list-outline", tone: "warning", heading: "Starts when a job moves on" },
  timetable: { icon: "calendar-outline", tone: "primary", heading: "Starts on set days" },
};

export const triggerLook = (trigger: ScriptTrigger) =>
  TRIGGER_LOOKS[trigger] ?? { icon: "flash-outline", tone: "neutral", heading: "Starts by itself" };
