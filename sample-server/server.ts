import { allAddresses } from "./areas/all-addresses";
import { settledNotice } from "./areas/jobs/settled-notice";
import { staff } from "./areas/orgs/staff";
import { Refusal } from "./engine/answers";
import { type BusinessSize, openBusiness } from "./engine/business";
import { type AskedCall, answerCall } from "./engine/calls";
import { Faults } from "./engine/faults";
import { SignIns } from "./engine/sign-ins";
import { Store, type Visit } from "./engine/store";

export interface SampleServer {
  /** The whole server as one function; tests put it in for `fetch`, `npm start` wraps it in HTTP. */
  handle(request: Request): Promise<Response>;
  readonly faults: Faults;
  readonly signIns: SignIns;
  readonly store: Store;
}

interface Options {
  size?: BusinessSize;
  /** How long access tokens are good for. */
  tokenSeconds?: number;
}

export function createSampleServer({ size = "usual", tokenSeconds = 3600 }: Options = {}): SampleServer {
  const faults = new Faults();
  const signIns = new SignIns(() => faults.settings.tokenSeconds ?? tokenSeconds);
  const store = new Store(openBusiness(size));

  function visitOf(request: Request): Visit {
    const [, token = ""] = /^Bearer (.+)$/.exec(request.headers.get("authorization") ?? "") ?? [];
    const person = store.find(staff, signIns.whose(token) ?? "");
    if (!person || faults.settings.refuseTokens) throw new Refusal(401, "Please sign in again.");
    return store.visit(person, new URL(request.url).origin);
  }

  async function answerAddress(request: Request): Promise<Response> {
    const found = findAddress(request.method, new URL(request.url).pathname);
    if (!found) throw new Refusal(404, "There is nothing at this address.");
    const { answer, pieces } = found;
    return typeof answer === "function"
      ? answer(visitOf(request), request, ...pieces)
      : answer.anyone(server, request, ...pieces);
  }

  const server: SampleServer = {
    faults,
    signIns,
    store,
    async handle(request) {
      const { pathname } = new URL(request.url);
      if (!pathname.startsWith("/api/")) return refusing(() => answerAddress(request));
      if (pathname !== "/api/rpc") return faults.around(pathname, () => refusing(() => answerAddress(request)));
      const call: AskedCall = await request.json().catch(() => ({}));
      return faults.around(String(call.path), () =>
        refusing(async () => {
          const visit = visitOf(request);
          const value = await answerCall(call, visit);
          return Response.json({ value, settled: settledNotice(visit) });
        }),
      );
    },
  };
  return server;
}

async function refusing(answer: () => Promise<Response>): Promise<Response> {
  try {
    return await answer();
  } catch (error) {
    if (error instanceof Refusal) return Response.json({ error: error.message }, { status: error.status });
    if (error instanceof SyntaxError) return Response.json({ error: "That isn't JSON." }, { status: 400 });
    console.error(error);
    return Response.json({ error: `The sample server broke: ${error}` }, { status: 500 });
  }
}

const patterns = Object.entries(allAddresses).map(([address, answer]) => {
  const [method, path = ""] = address.split(" ");
  return { method, path: new RegExp(`^${path.replace(/:\w+/g, "([^/]+)")}$`), answer };
});

function findAddress(method: string, pathname: string) {
  for (const pattern of patterns) {
    const match = pattern.method === method ? pattern.path.exec(pathname) : null;
    if (match) return { answer: pattern.answer, pieces: match.slice(1).map(decodeURIComponent) };
  }
  return undefined;
}
