import type { Visit } from "../../engine/store";
import type { Step } from "./turns";

/** What was asked of the assistant, by whom. */
export interface Asked {
  text: string;
  /** The job that it is about, if one was named. */
  jobId?: string;
  visit: Visit;
}

/** What the assistant does; or a question back, when it can't do it without knowing more. */
export type Answer = Step[] | { asksBack: Step };
