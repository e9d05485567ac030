import type { linesCalls } from "../../../src/server-calls/lines";
import type { Answers } from "../../engine/answers";

export const lines = {} as Answers<typeof linesCalls>;
