/*
 * Builds the sample server and takes each request to its answer. `handle` goes by the path:
 * `/api/rpc` carries the calls, other `/api/` addresses are looked up in the address book, and
 * both pass through the faults. Anything outside `/api/` skips the faults, which keeps the address
 * that sets them within reach. `refusing` sits inside the faults and turns thrown errors into
 * replies, so a connection that the faults drop still rejects out of `handle`. All requests share
 * one set of faults, sign-ins and records.
 */
import { callAreas } from "../src/server-calls/all-calls";
import type { RpcReply } from "../src/server-calls/call";
import { factsOf } from "../src/server-calls/call-facts";
import { finishAiPrices } from "./areas/ai-prices/work";
import { allAreas } from "./areas/all-areas";
import { settledNotice } from "./areas/jobs/settled-notice";
import { appUses } from "./areas/location/tables";
import { staff } from "./areas/orgs/staff";
import { roles } from "./areas/orgs/tables";
import { history } from "./areas/timeline/tables";
import { addressBook } from "./engine/addresses";
import { type BusinessSize, openBusiness } from "./engine/business";
import { type AskedCall, answering } from "./engine/calls";
import { faultAddresses } from "./engine/fault-addresses";
import { Faults } from "./engine/faults";
import { Refusal } from "./engine/refusal";
import type { SampleServer } from "./engine/sample-server";
import { SignIns } from "./engine/sign-ins";
import { Store, type Visit } from "./engine/store";
import { uploadAddresses } from "./engine/upload-addresses";
import { withNulls } from "./engine/with-nulls";

interface Options {
  size?: BusinessSize;
}

export const answerCall = answering(callAreas, allAreas);
const findAddress = addressBook([faultAddresses, uploadAddresses, ...Object.values(allAreas)]);

export function createSampleServer({ size = "usual" }: Options = {}): SampleServer {
  const faults = new Faults();
  // A function, so that a lifetime set later counts for the tokens given out after it. Without one
  // it is 3600 seconds, an hour.
  const signIns = new SignIns(() => faults.settings.tokenSeconds ?? 3600);
  const store = new Store(openBusiness(size), history, roles);

  function whoAsks({ headers }: Request): string {
    const [, token = ""] = /^Bearer (.+)$/.exec(headers.get("authorization") ?? "") ?? [];
    return signIns.whose(token) ?? "";
  }

  function visitOf(request: Request): Visit {
    finishAiPrices(store);
    const person = store.find(staff, whoAsks(request));
    if (!person || faults.settings.refuseTokens) throw new Refusal(401, "Please sign in again.");
    return store.visit(person, new URL(request.url).origin);
  }

  async function answerAddress(request: Request): Promise<Response> {
    const found = findAddress(request.method, new URL(request.url).pathname);
    if (!found) throw new Refusal(404, "There is nothing at this address.");
    const { answer, pieces } = found;
    // A plain function gets a visit and so needs somebody signed in; `anyone` gets the server
    // instead and works without a token.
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
      const staffId = whoAsks(request);
      if (pathname !== "/api/rpc")
        return faults.around(pathname, staffId, () => refusing(() => answerAddress(request)));
      // Read before the faults, because they choose by the call's path. A body that isn't JSON
      // becomes an empty call, whose path reads "undefined".
      const call: AskedCall = await request.json().catch(() => ({}));
      return faults.around(String(call.path), staffId, () =>
        refusing(async () => {
          const visit = visitOf(request);
          // Comes after `visitOf`, so a request with a refused token doesn't count as use.
          store.keep(appUses, { _id: visit.staff._id, at: visit.now });
          const value = await answerCall(call, visit);
          const reply: RpcReply = { value, settled: settledNotice(visit) };
          return Response.json(withNulls(reply, factsOf(String(call.path)).nulls?.split(" ")));
        }),
      );
    },
  };
  return server;
}

async function refusing(answer: () => Promise<Response>): Promise<Response> {
  try {
    // Without `await`, a rejected answer would slip past the `catch` below.
    return await answer();
  } catch (error) {
    if (error instanceof Refusal) return Response.json({ error: error.message }, { status: error.status });
    if (error instanceof SyntaxError) return Response.json({ error: "That isn't JSON." }, { status: 400 });
    console.error(error);
    return Response.json({ error: `The sample server broke: ${error}` }, { status: 500 });
  }
}
