import type { documentsCalls } from "../../../src/server-calls/documents";
import type { Answers } from "../../engine/answers";

export const documents: Answers<typeof documentsCalls> = {};
