import type { guidesCalls } from "../../../src/server-calls/guides";
import type { Answers } from "../../engine/answers";

export const guidesAnswers: Answers<typeof guidesCalls> = {};
