import type { artworkCalls } from "../../../src/server-calls/artwork";
import type { Answers } from "../../engine/answers";

export const artworkAnswers: Answers<typeof artworkCalls> = {};
