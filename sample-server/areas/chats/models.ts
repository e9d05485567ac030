import type { ModelChoice } from "../../../src/records/chats";

/** What may answer in a chat. The sample business answers all the same, whichever is chosen. */
export const MODELS: ModelChoice[] = [
  { id: "quick", label: "Quick", outPerM: 4, blurb: "For short questions" },
  { id: "steady", label: "Steady", outPerM: 12, blurb: "For everyday work" },
  { id: "thorough", label: "Thorough", outPerM: 25, blurb: "Takes its time over long jobs" },
  { id: "deep", label: "Deep", outPerM: 60, blurb: "For what the others get wrong" },
];
