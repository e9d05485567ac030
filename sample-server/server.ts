import { callAreas } from "../src/server-calls/all-calls";
import type { ServerCall } from "../src/server-calls/call";
import { Refusal } from "./answers";

export interface SampleServer {
  /** The whole server as one function; tests put it in for `fetch`, `npm start` wraps it in HTTP. */
  handle(request: Request): Promise<Response>;
}

const json = (body: unknown, status = 200) => Response.json(body, { status });

/** Every declared call by its path. */
const declared: Record<string, ServerCall> = Object.assign({}, ...Object.values(callAreas));

export function createSampleServer(): SampleServer {
  return {
    async handle(request) {
      const { pathname } = new URL(request.url);
      if (pathname !== "/api/rpc") return json({ error: "There is nothing at this address." }, 404);
      try {
        const { path } = await request.json();
        if (!declared[path]) throw new Refusal(404, `There is no call "${path}".`);
        throw new Refusal(501, `Nothing answers "${path}" yet.`);
      } catch (error) {
        if (error instanceof Refusal) return json({ error: error.message }, error.status);
        throw error;
      }
    },
  };
}
