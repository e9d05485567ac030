import type { FeedCounts } from "../../src/records/access";
import type { ServerCall } from "../../src/server-calls/call";
import type { Addresses } from "./addresses";
import type { Visit } from "./store";

/** What answers an area: one function for each of its calls, no more and no fewer, and its plain addresses, if any. */
export type Answers<Calls> = {
  [Path in keyof Calls]: Calls[Path] extends ServerCall<infer _Kind, infer Args, infer Answer>
    ? (args: Args, visit: Visit) => Answer | Promise<Answer>
    : never;
} & Addresses;

/** What an area adds to the badge counts. */
export type Counts<Count extends keyof FeedCounts> = (visit: Visit) => Pick<FeedCounts, Count>;
