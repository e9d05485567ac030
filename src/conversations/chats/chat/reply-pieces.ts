import type { HelperItem, ToolPart } from "@/records/chats";
import { counted } from "@/words/counted";

/** A picture that the assistant has made. */
export interface ChatPicture {
  fileId: string;
  /** Its path on the server. */
  url: string;
  name: string;
  width: number;
  height: number;
}

export type ReplyPiece =
  | { type: "text"; text: string }
  | { type: "steps"; words: string }
  | { type: "money"; jobId: string }
  | { type: "picture"; picture: ChatPicture }
  | { type: "making"; shape: unknown };

const TOOL_RUNNING_WORDS: ReadonlyMap<string, string> = new Map([
  ["search_past_lines", "Looking through past prices…"],
  ["search_past_prices", "Looking through past prices…"],
  ["open_past_job", "Opening the job they meant…"],
  ["calculate", "Working out a sum…"],
  ["work_out_sum", "Working out a sum…"],
  ["set_ai_price", "Changing a price…"],
  ["price_job_again", "Pricing the lines again…"],
]);

/** What shows of the assistant's turn. The steps between two pieces fold into one line. */
export function piecesOf({ parts = [], done }: Pick<HelperItem, "parts" | "done">): ReplyPiece[] {
  const pieces: ReplyPiece[] = [];
  let steps = 0;
  let running = "";
  const flush = () => {
    if (steps) pieces.push({ type: "steps", words: running || `Looked up ${counted(steps, "thing")}` });
    steps = 0;
    running = "";
  };
  for (const part of parts) {
    if (part.type === "reasoning") continue;
    const piece = part.type === "dynamic-tool" ? toolPiece(part, done) : ({ type: "text", text: part.text } as const);
    if (piece?.type === "text" && !piece.text?.trim()) continue;
    if (piece) {
      flush();
      pieces.push(piece);
    } else if (part.type === "dynamic-tool") {
      steps += 1;
      if (part.state === "input-available") running = TOOL_RUNNING_WORDS.get(part.toolName) ?? "Looking things up…";
    }
  }
  flush();
  return pieces;
}

/** The few steps that show something of their own. */
function toolPiece({ toolName, state, input, output }: ToolPart, done: boolean): ReplyPiece | undefined {
  if (toolName === "show_money" && typeof input?.jobId === "string") return { type: "money", jobId: input.jobId };
  if (toolName !== "make_picture") return undefined;
  if (state === "output-available" && output?.fileId && output.url) {
    const picture = { width: 1024, height: 1024, name: "Picture.png", ...output } as ChatPicture;
    return { type: "picture", picture };
  }
  return state === "input-available" && !done ? { type: "making", shape: input?.shape } : undefined;
}
