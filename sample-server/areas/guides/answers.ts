import type { guidesCalls } from "../../../src/server-calls/guides";
import type { Answers } from "../../engine/answers";

export const guidesAnswers: Answers<typeof guidesCalls> = {
  "guides:get": ({ slug }) => ({ title: slug[0]?.toUpperCase() + slug.slice(1).replaceAll("-", " ") }),
};
