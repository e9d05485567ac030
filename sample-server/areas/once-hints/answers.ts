/*
 * Remembers which hints each member of staff has seen, for themselves only.
 */
import type { onceHintsCalls } from "../../../src/server-calls/once-hints";
import type { Answers } from "../../engine/answers";
import { seenHints } from "./tables";

export const onceHintsAnswers: Answers<typeof onceHintsCalls> = {
  "onceHints:seen": (_args, { list, staff }) => list(seenHints, { userId: staff._id }).map(({ key }) => key),

  "onceHints:markSeen": ({ key }, { list, quietly, staff }) => {
    const mark = { userId: staff._id, key };
    // Looks first, so marking a hint twice leaves one row and `onceHints:seen` lists its key once.
    if (!list(seenHints, mark).length) quietly(({ add }) => add(seenHints, mark));
  },
};
