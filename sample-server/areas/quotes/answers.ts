import type { quotesCalls } from "../../../src/server-calls/quotes";
import type { Answers } from "../../engine/answers";
import { sendersOf } from "../documents/paper-mail";

export const quotesAnswers: Answers<typeof quotesCalls> = {
  "quotes:sendFrom": (_args, visit) => ({ senders: sendersOf(visit) }),
};
