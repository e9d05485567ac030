import type {
  ListedScript,
  Script,
  ScriptButton,
  ScriptChatMessage,
  ScriptDetail,
  ScriptDraft,
  ScriptPlace,
  ScriptRun,
  ScriptRunInfo,
} from "@/records/scripts";
import { SCRIPT_RUNS_WHEN } from "../records/scripts";
import { answers, flag, mutation, oneOf, optional, query, record, text } from "./call";

const place = oneOf("job", "line");

/** Small programs that the assistant writes for the business, and that the server runs. */
export const scriptsCalls = {
  "scripts:list": query({}, answers<ListedScript[]>()),
  "scripts:get": query({ scriptId: text }, answers<Script | null>()),
  /** What a script can be tried on. */
  "scripts:places": query({ on: place }, answers<ScriptPlace[]>()),
  "scripts:chat": query({ scriptId: text }, answers<ScriptChatMessage[]>()),
  "scripts:runInfo": query({ runId: text }, answers<ScriptRunInfo | null>()),
  "scripts:buttons": query({ on: place }, answers<ScriptButton[]>()),
  "scripts:progress": query({ runId: text }, answers<ScriptRun | null>()),
  /** Writes a script from plain words. Nothing is kept of it. */
  "scripts:draft": mutation({ words: text }, answers<ScriptDraft>()),
  /** A new one, switched off; or changes the one that is named. */
  "scripts:save": mutation(
    {
      scriptId: optional(text),
      name: text,
      summary: text,
      runsWhen: oneOf(...SCRIPT_RUNS_WHEN),
      detail: record<ScriptDetail>(),
      code: optional(text),
    },
    answers<{ scriptId: string }>(),
  ),
  "scripts:switch": mutation({ scriptId: text, enabled: flag }),
  "scripts:start": mutation(
    { scriptId: text, trial: optional(flag), itemId: optional(text), projectId: optional(text) },
    answers<{ runId: string }>(),
  ),
  /** Puts it back as Zovri wrote it. */
  "scripts:reset": mutation({ scriptId: text }),
  "scripts:remove": mutation({ scriptId: text }),
  /** Asks the assistant for a change; its answer comes into the script's chat. */
  "scripts:ask": mutation({ scriptId: text, words: text, runId: optional(text) }),
  "scripts:approveChange": mutation({ messageId: text }),
  "scripts:declineChange": mutation({ messageId: text }),
};
