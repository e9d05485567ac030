import type { paperCalls } from "../../../src/server-calls/paper";
import type { Answers } from "../../engine/answers";
import { ownPapers } from "./tables";

export const paperAnswers: Answers<typeof paperCalls> = {
  "paper:own": (_args, { list }) => list(ownPapers).map(({ _id: id, name }) => ({ id, name })),
};
