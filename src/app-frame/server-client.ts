import type { AnswerOf, CallPath, GivenArgs, KindOf } from "@/server-calls/all-calls";
import type { CallKind } from "@/server-calls/call";
import { ApiError, gotNoAnswer } from "./api-error";
import { CLIENT_ID } from "./config";
import { serverUrl } from "./server-url";
import { accessToken, currentAccessToken, refresh, saveSession } from "./session";
import { noteSettled } from "./settled-notice";
import { READ_LIMIT, timeLimit, WRITE_LIMIT } from "./time-limit";

const SIGN_IN_AGAIN = "Please sign in again.";
const NO_ANSWER = "Can't reach Zovri. Check your signal and try again.";

export interface ApiRequest {
  method?: string;
  headers?: Record<string, string>;
  body?: string | FormData;
  /** Ends the request early; without it a read may take 20 seconds and anything else 30. */
  signal?: AbortSignal;
}

/**
 * One request to the business's server, with the sign-in. Gives back the reply whatever its status; a missing
 * answer comes out as the platform's own error, for the caller to word.
 */
export async function apiFetch(path: string, request: ApiRequest = {}): Promise<Response> {
  const token = await accessToken();
  const reply = await send(path, request, token);
  if (reply.status !== 401) return reply;

  const renewed = await refresh();
  if (!renewed) throw new ApiError(SIGN_IN_AGAIN, 401);
  const secondReply = await send(path, request, renewed.accessToken);
  if (secondReply.status !== 401) return secondReply;

  // A token that a renewal has just brought and that is refused all the same ends the sign-in. After a renewal
  // that failed the old token went out again, which proves nothing.
  const isFresh = renewed.accessToken !== token;
  if (isFresh && currentAccessToken() === renewed.accessToken) await saveSession(null);
  throw new ApiError(SIGN_IN_AGAIN, 401);
}

function send(path: string, { method = "GET", headers, body, signal }: ApiRequest, token?: string): Promise<Response> {
  return fetch(serverUrl(path), {
    method,
    body,
    headers: {
      ...(typeof body === "string" && { "content-type": "application/json" }),
      ...headers,
      ...(token && { authorization: `Bearer ${token}` }),
    },
    signal: signal ?? timeLimit(method === "GET" ? READ_LIMIT : WRITE_LIMIT),
  });
}

/** Sends a request and reads its answer as JSON; one that isn't JSON reads as an empty record. */
async function fetchJson(path: string, request: ApiRequest) {
  try {
    const reply = await apiFetch(path, request);
    const body = await reply.text();
    return { ok: reply.ok, status: reply.status, body: parseRecord(body) };
  } catch (error) {
    throw error instanceof ApiError ? error : new ApiError(NO_ANSWER, 0);
  }
}

// biome-ignore lint/suspicious/noExplicitAny: what the server sends is typed where it is asked for
function parseRecord(body: string): any {
  try {
    return JSON.parse(body) ?? {};
  } catch {
    return {};
  }
}

let afterLostWrite: () => Promise<void> = async () => {};

/** Sets what happens before a write that got no answer is reported, since it may have been saved all the same. */
export function onLostWrite(work: () => Promise<void>): void {
  afterLostWrite = work;
}

/** One call of the server's: a read or a write. Fails with an `ApiError`. */
export const rpc = <Path extends CallPath>(
  kind: KindOf<Path>,
  path: Path,
  ...[args]: GivenArgs<Path>
): Promise<AnswerOf<Path>> => callServer(kind, path, args);

/** The exchange under `rpc`, `useRpc` and `useSave`, which know the types of what goes in and out. */
// biome-ignore lint/suspicious/noExplicitAny: see above
export async function callServer(kind: CallKind, path: CallPath, args: object = {}): Promise<any> {
  const isWrite = kind === "mutation";
  const reply = await fetchJson("/api/rpc", {
    method: "POST",
    body: JSON.stringify({ kind, path, args }),
    headers: isWrite ? { "x-zovri-client": CLIENT_ID } : {},
    signal: timeLimit(isWrite ? WRITE_LIMIT : READ_LIMIT),
  }).catch(async (error: ApiError) => {
    if (isWrite && gotNoAnswer(error)) await afterLostWrite();
    throw error;
  });
  if (!reply.ok) throw new ApiError(friendly(reply.body.error, reply.status), reply.status);
  if (reply.body.settled) noteSettled(reply.body.settled);
  return reply.body.value;
}

const TECHNICAL = /sql|syntax|undefined|null|typeerror/i;

/** The server's words for a failure when they are meant for people, else ours. */
export function friendly(error: unknown, status: number): string {
  if (status === 401) return SIGN_IN_AGAIN;
  if (status === 404) return "This needs a newer version of Zovri on the server.";
  if (typeof error === "string" && error && error.length < 200 && !TECHNICAL.test(error)) return error;
  return "Something went wrong on our side. Try again in a moment.";
}

/** A JSON call to one of the plain endpoints beside the calls; fails with an `ApiError`. */
export async function postJson<Answer = Record<string, unknown>>(
  path: string,
  body: unknown,
  method = "POST",
): Promise<Answer> {
  const reply = await fetchJson(path, { method, body: JSON.stringify(body) });
  if (!reply.ok) throw new ApiError(reply.body.message ?? reply.body.error ?? "Something went wrong.", reply.status);
  return reply.body;
}
