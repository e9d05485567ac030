import type { Faults } from "./faults";
import type { SignIns } from "./sign-ins";
import type { Store } from "./store";

export interface SampleServer {
  /** The whole server as one function; tests put it in for `fetch`, `npm start` wraps it in HTTP. */
  handle(request: Request): Promise<Response>;
  readonly faults: Faults;
  readonly signIns: SignIns;
  readonly store: Store;
}
