import type { IconName } from "@/platform/icon-name";
import type { RingButton } from "@/records/ring";
import { CALL_GREEN, END_RED, SEE_THROUGH } from "../call-look/call-colours";

/** What the screen says once the server has the answer. */
export const replyTo = (action: string, answers: RingButton[]): string =>
  answers.find((answer) => answer.action === action)?.reply?.text || "Done. Zovri has it.";

const COLOURS: Record<string, string> = { danger: END_RED, secondary: SEE_THROUGH };
export const answerColour = ({ style = "" }: RingButton): string => COLOURS[style] ?? CALL_GREEN;

const ICONS: Record<string, IconName> = { got_it: "checkmark-circle", remind: "alarm-outline" };
export const answerIcon = ({ action }: RingButton): IconName | undefined => ICONS[action];
