import { answers, query } from "./call";

export const liveCalls = {
  /** The version changes whenever anything that the user can see has changed. */
  "live:state": query({}, answers<{ version: number | string }>()),
};
