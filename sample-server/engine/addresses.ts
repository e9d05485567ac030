import type { SampleServer } from "../server";
import type { Visit } from "./store";

type Reply = Response | Promise<Response>;
type Method = "GET" | "HEAD" | "POST" | "PUT" | "DELETE";

/** Answers a member of staff who is signed in; everybody else is refused before it is asked. */
type StaffAnswer = (visit: Visit, request: Request, ...pieces: string[]) => Reply;

/** Answers whoever asks. */
interface OpenAnswer {
  anyone: (server: SampleServer, request: Request, ...pieces: string[]) => Reply;
}

/**
 * Plain addresses beside the calls, by method and path: `"GET /api/drive/:file"`. What stands in the place of a
 * `:word` is handed over after the request.
 */
export type Addresses = Record<`${Method} /${string}`, StaffAnswer | OpenAnswer>;

export const anyone = (answer: OpenAnswer["anyone"]): OpenAnswer => ({ anyone: answer });
