import type { SampleServer } from "./sample-server";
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

/** Gives what looks an address up. The answers of an area may hold its calls as well, which have no method before them. */
export function addressBook(areas: Addresses[]) {
  const addresses = areas
    .flatMap((area) => Object.entries(area))
    .flatMap(([address, answer]) => {
      const [method, path] = address.split(" ");
      return path ? { method, path: new RegExp(`^${path.replace(/:\w+/g, "([^/]+)")}$`), answer } : [];
    });
  return (method: string, pathname: string) => {
    for (const address of addresses) {
      const match = address.method === method ? address.path.exec(pathname) : null;
      if (match) return { answer: address.answer, pieces: match.slice(1).map(decodeURIComponent) };
    }
    return undefined;
  };
}
