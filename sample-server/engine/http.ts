/*
 * Joins Node's HTTP server to the sample server, which works with web requests and responses. A
 * request is turned into a `Request`, handled, and its reply streamed back; paths that aren't the
 * server's go to `next` untouched.
 */
import type { IncomingMessage, ServerResponse } from "node:http";
import { Readable } from "node:stream";
import { Dropped } from "./faults";
import type { SampleServer } from "./sample-server";

/** The addresses that belong to the business's server; every other one is the preview's. */
const SERVER_PATHS = /^\/(api|mobile|pay|portal|install|order|app|sample)(\/|$)|^\/oauth\/authorize$/;

/** Serves the sample server over HTTP, and hands on what isn't its own. */
export const serveSample =
  (server: SampleServer) =>
  async (incoming: IncomingMessage, outgoing: ServerResponse, next: (error?: unknown) => void): Promise<void> => {
    const address = new URL(incoming.url ?? "/", `http://${incoming.headers.host ?? "localhost"}`);
    if (!SERVER_PATHS.test(address.pathname)) return next();
    try {
      const reply = await server.handle(toRequest(address, incoming));
      // Flattened to name, value, name, value, a form `writeHead` takes and in which a header that
      // comes twice stays twice.
      outgoing.writeHead(reply.status, [...reply.headers].flat());
      if (reply.body) Readable.fromWeb(reply.body as import("node:stream/web").ReadableStream).pipe(outgoing);
      else outgoing.end();
    } catch (error) {
      // Cutting the socket lets the client meet a lost connection instead of an error status.
      if (error instanceof Dropped) incoming.socket.destroy();
      else next(error);
    }
  };

function toRequest(address: URL, incoming: IncomingMessage): Request {
  const hasBody = incoming.method !== "GET" && incoming.method !== "HEAD";
  // A `Request` throws when a GET or HEAD has a body, and Node demands `duplex: "half"` for one
  // that is a stream.
  return new Request(address, {
    method: incoming.method,
    headers: Object.entries(incoming.headers).flatMap(([name, value]) =>
      value === undefined ? [] : [[name, String(value)] as [string, string]],
    ),
    ...(hasBody && { body: Readable.toWeb(incoming) as ReadableStream, duplex: "half" }),
  });
}
