import type { documentLinksCalls } from "../../src/server-calls/document-links";
import type { Answers } from "../engine/answers";

export const documentLinks: Answers<typeof documentLinksCalls> = {};
