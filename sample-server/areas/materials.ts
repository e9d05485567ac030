import type { materialsCalls } from "../../src/server-calls/materials";
import type { Answers } from "../engine/answers";

export const materials: Answers<typeof materialsCalls> = {};
