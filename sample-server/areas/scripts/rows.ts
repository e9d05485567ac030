import type { Script, ScriptChatMessage } from "../../../src/records/scripts";
import type { Row } from "../../engine/table";

/** A script as it is kept; what it does and when follows from its program and its trigger. */
export interface StoredScript
  extends Row,
    Pick<Script, "name" | "summary" | "enabled" | "starter" | "runsWhen" | "detail" | "code"> {
  /** As Zovri wrote it. */
  original?: string;
}

export interface StoredScriptMessage extends Row, Omit<ScriptChatMessage, "_id"> {
  scriptId: string;
}
