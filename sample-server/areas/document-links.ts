/*
 * Holds an empty set of document-link answers; nothing is answered from it.
 */
import type { documentLinksCalls } from "../../src/server-calls/document-links";
import type { Answers } from "../engine/answers";

export const documentLinksAnswers: Answers<typeof documentLinksCalls> = {};
