import { table } from "../../engine/table";
import type { StoredScriptMessage } from "./rows";
import type { StoredRun } from "./running";
import { sampleRuns, sampleScripts } from "./sample";

/** In the order in which those for print files are tried. */
export const scripts = table("script", sampleScripts);
/** The oldest last. */
export const scriptRuns = table<StoredRun>("run", sampleRuns);
export const scriptMessages = table<StoredScriptMessage>("script-message", () => [
  { _id: "script-message-1", scriptId: "script-1", author: "person", words: "Bigger holes, please" },
  {
    _id: "script-message-2",
    scriptId: "script-1",
    author: "assistant",
    words: "How wide shall they be? They are 8 mm now.",
  },
]);
