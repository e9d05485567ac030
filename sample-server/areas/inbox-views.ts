import type { inboxViewsCalls } from "../../src/server-calls/inbox-views";
import type { Answers } from "../engine/answers";

export const inboxViewsAnswers = {} as Answers<typeof inboxViewsCalls>;
