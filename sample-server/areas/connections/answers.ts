/*
 * Lists the sample mail connections for the app, with each row's _id taken off first.
 */
import type { connectionsCalls } from "../../../src/server-calls/connections";
import type { Answers } from "../../engine/answers";
import { connections } from "./tables";

export const connectionsAnswers: Answers<typeof connectionsCalls> = {
  "connections:list": (_args, { list }) => list(connections).map(({ _id, ...connection }) => connection),
};
