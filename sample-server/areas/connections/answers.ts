import type { connectionsCalls } from "../../../src/server-calls/connections";
import type { Answers } from "../../engine/answers";

export const connectionsAnswers = {} as Answers<typeof connectionsCalls>;
