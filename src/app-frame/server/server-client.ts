import { countAsUnderWay } from "@/platform/work-under-way";
import { str } from "@/records/attributes";
import type { SettledNotice } from "@/records/settled-notice";
import type { AnswerOf, CallPath, GivenArgs, PathOf } from "@/server-calls/all-calls";
import type { CallKind, RpcReply, RpcRequest } from "@/server-calls/call";
import { factsOf, mustAnswer } from "@/server-calls/call-facts";
import { ApiError, NO_ANSWER, SIGN_IN_AGAIN, SignedOutSince } from "./api-error";
import { CLIENT_ID } from "./config";
import { fillIn } from "./fill-in";
import { isPage, readAnswer } from "./read-answer";
import { goesAhead } from "./read-turns";
import { serverUrl } from "./server-url";
import { accessToken, currentAccessToken, currentSignIn, isSignOutTold, refresh, saveSession } from "./session";
import { READ_LIMIT, SLOW_LIMIT, timeLimit, until, WRITE_LIMIT } from "./time-limit";

interface ApiRequest {
  method?: string;
  /** Their names in lower case. */
  headers?: Record<string, string>;
  body?: string | FormData;
  /** Ends the request early. */
  signal?: AbortSignal;
  /** Milliseconds until it counts as unanswered: 20 seconds for a GET and 30 for anything else, unless given. */
  limit?: number;
  /** A read that has waited for its turn has its room; anything else goes ahead of those that wait. */
  tookTurn?: boolean;
  /** Members of the answer whose null says something. */
  withNulls?: readonly string[];
  /** Nothing has to be answered; else a success that says nothing counts as no answer. */
  mayBeEmpty?: boolean;
}

/**
 * One request to the business's server, with the sign-in. Gives back the reply whatever its status; a missing
 * answer comes out as the platform's own error, for the caller to word.
 */
export const apiFetch = (path: string, request: ApiRequest = {}): Promise<Response> =>
  exchange(path, request, endOf(request));

/** When a request is given up, the reading of its answer included. */
const endOf = ({ method = "GET", limit = method === "GET" ? READ_LIMIT : WRITE_LIMIT, signal }: ApiRequest) =>
  timeLimit(limit, signal);

async function exchange(path: string, { method, headers, body }: ApiRequest, signal: AbortSignal): Promise<Response> {
  const send = (token?: string) =>
    fetch(serverUrl(path), {
      method,
      body,
      signal,
      headers: {
        ...(typeof body === "string" && { "content-type": "application/json" }),
        ...headers,
        ...(token && { authorization: `Bearer ${token}` }),
      },
    });

  const signIn = currentSignIn();
  const token = await accessToken();
  const reply = await send(token);
  if (reply.status !== 401) return reply;
  // What somebody asked who has signed out since doesn't go out again in the name of the next.
  if (signIn !== currentSignIn()) throw new SignedOutSince();

  // Another call that met the same refusal may have had the token renewed already.
  const renewed = currentAccessToken() === token ? (await refresh())?.accessToken : await accessToken();
  if (!renewed) throw new ApiError(SIGN_IN_AGAIN, 401);
  const secondReply = await send(renewed);
  if (secondReply.status !== 401) return secondReply;

  // Only a new token proves by its refusal that the sign-in is over, and only the server can refuse it. Else the server
  // isn't to be reached properly: after a renewal that failed, the old token went out again. Nothing was done, so it is none
  // of the statuses with which something between gives up on what may go on.
  if (renewed === token || (await isPage(secondReply))) return new Response(null, { status: 500 });
  if (currentAccessToken() === renewed) await saveSession(null);
  throw new ApiError(SIGN_IN_AGAIN, 401);
}

/** Sends a request and reads its answer as a record, whatever its status: for who words a refusal in their own way. */
export const fetchJson = (path: string, request: ApiRequest = {}) =>
  request.tookTurn ? exchangeJson(path, request) : goesAhead(exchangeJson(path, request));

async function exchangeJson(path: string, request: ApiRequest) {
  const end = endOf(request);
  const signIn = currentSignIn();
  try {
    // The renewal of the sign-in that comes first may take longer than this request has.
    const reply = await until(end, exchange(path, request, end));
    const body = await readAnswer(reply, end, request);
    if (signIn !== currentSignIn()) throw new SignedOutSince();
    return { ok: reply.ok, status: reply.status, body };
  } catch (error) {
    const isOver = signIn !== currentSignIn();
    if (error instanceof ApiError && (!isOver || isSignOutTold())) throw error;
    throw isOver ? new SignedOutSince() : new ApiError(NO_ANSWER, 0, false, end.aborted);
  }
}

/** Nobody knows what became of a write that got no answer. */
const asWrite = <Reply>(request: Promise<Reply>): Promise<Reply> =>
  countAsUnderWay(request).catch((error) => {
    throw error.status === 0 ? new ApiError(NO_ANSWER, 0, true) : error;
  });

type Reply = Awaited<ReturnType<typeof fetchJson>>;

/** What stands before the server has lost a write half-way, or given up waiting: the server may go on all the same. */
const isLostBetween = ({ status, body }: Reply) => (status === 502 || status === 504) && !body.error && !body.message;

function unlessLostBetween(reply: Reply): Reply {
  if (isLostBetween(reply)) throw new ApiError(friendly(undefined, reply.status), reply.status, true);
  return reply;
}

let quickWrites = 0;

function countAsQuickWrite(request: Promise<unknown>): void {
  const end = () => {
    quickWrites -= 1;
  };
  quickWrites += 1;
  request.then(end, end);
}

/** Whether a write is under way that somebody waits for; those that make the server think don't count. */
export const isWriting = () => quickWrites > 0;

let afterLostWrite = () => {};

/** Sets what follows a write that got no answer, since it may have been saved all the same. */
export function onLostWrite(work: () => void): void {
  afterLostWrite = work;
}

let tellSettled: (notice: SettledNotice) => void = () => {};

/** Sets who tells the user about a settled job. The client itself also works in the background, without screens. */
export function onSettled(tell: (notice: SettledNotice) => void): void {
  tellSettled = tell;
}

/** One call of the server's: a read or a write. Fails with an `ApiError`. */
export const rpc = <Kind extends CallKind, Path extends PathOf<Kind>>(
  kind: Kind,
  path: Path,
  ...[args]: GivenArgs<Path>
): Promise<AnswerOf<Path>> => callServer(kind, path, args);

/** The exchange under `rpc`, `useRpc` and `useSave`, which know the types of what goes in and out. */
export async function callServer(
  kind: CallKind,
  path: CallPath,
  args: object = {},
  /** Of a read that has waited for its turn. */
  signal?: AbortSignal,
  // biome-ignore lint/suspicious/noExplicitAny: those three give it its type
): Promise<any> {
  const isWrite = kind === "mutation";
  const { isSlow, nulls } = factsOf(path);
  const request = fetchJson("/api/rpc", {
    method: "POST",
    body: JSON.stringify({ kind, path, args } satisfies RpcRequest),
    // By this the phone's own client tells writes, which it must not repeat, from reads.
    headers: isWrite ? { "x-zovri-client": CLIENT_ID } : {},
    limit: isSlow ? SLOW_LIMIT : isWrite ? WRITE_LIMIT : READ_LIMIT,
    withNulls: nulls?.split(" "),
    mayBeEmpty: true,
    signal,
    tookTurn: !!signal,
  }).then((reply) => {
    if (reply.ok && reply.body.value === undefined && mustAnswer(kind, path, args)) throw new ApiError(NO_ANSWER, 0);
    return reply;
  });
  if (isWrite && !isSlow) countAsQuickWrite(request);
  const reply = await (isWrite ? asWrite(request.then(unlessLostBetween)) : request).catch((error: ApiError) => {
    // The question whether it was saved goes out first.
    if (error.mayHaveSaved) setTimeout(afterLostWrite);
    throw error;
  });
  const { value, error, settled }: RpcReply = reply.body;
  if (!reply.ok) throw new ApiError(friendly(error, reply.status), reply.status, false, false, str(error));
  if (settled) tellSettled(settled);
  return fillIn(path, value);
}

const TECHNICAL = /sql|syntax|undefined|null|typeerror/i;

/** The server's words for a failure when they are meant for people, else ours. */
function friendly(error: unknown, status: number): string {
  if (status === 401) return SIGN_IN_AGAIN;
  if (status === 404) return "This needs a newer version of Zovri on the server.";
  if (typeof error === "string" && error && error.length < 200 && !TECHNICAL.test(error)) return error;
  return "Something went wrong on our side. Try again in a moment.";
}

type Patience = Pick<ApiRequest, "limit" | "signal">;

/** Reads one of the plain endpoints beside the calls; fails with an `ApiError`. */
export const getJson = async <Answer>(path: string, patience: Patience = {}): Promise<Answer> =>
  bodyOf(await fetchJson(path, patience));

/**
 * Sends JSON to one of the plain endpoints whose answer nobody reads; fails with an `ApiError`. After a write that
 * `gotNoAnswer` the caller refreshes the reads. Where the server has to think, give it `{ limit: SLOW_LIMIT }`.
 */
export async function postJson(path: string, body: unknown, method = "POST", patience: Patience = {}): Promise<void> {
  const request = { ...patience, method, body: JSON.stringify(body), mayBeEmpty: true };
  const reply = await asWrite(fetchJson(path, request));
  bodyOf(reply, isLostBetween(reply));
}

/** The same where the answer is read. Some of these endpoints only read themselves. */
export async function askJson<Answer>(path: string, body: unknown, patience?: Patience): Promise<Answer> {
  const reply = await replyTo(path, body, patience);
  return bodyOf(reply, isLostBetween(reply));
}

/** The same for who tells refusals apart by more than their words: the reply, whatever its status. */
export const replyTo = (path: string, body: unknown, patience: Patience = {}) =>
  asWrite(fetchJson(path, { ...patience, method: "POST", body: JSON.stringify(body) }));

function bodyOf({ ok, status, body }: Reply, mayHaveSaved = false) {
  if (!ok) throw new ApiError(body.message ?? body.error ?? "Something went wrong.", status, mayHaveSaved);
  return body;
}
