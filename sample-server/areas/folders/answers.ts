import type { foldersCalls } from "../../../src/server-calls/folders";
import type { Answers } from "../../engine/answers";

export const foldersAnswers: Answers<typeof foldersCalls> = {};
