import type { connectionsCalls } from "../../../src/server-calls/connections";
import type { Answers } from "../../engine/answers";

export const connections: Answers<typeof connectionsCalls> = {};
