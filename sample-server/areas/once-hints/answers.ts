import type { onceHintsCalls } from "../../../src/server-calls/once-hints";
import type { Answers } from "../../engine/answers";

export const onceHints: Answers<typeof onceHintsCalls> = {};
