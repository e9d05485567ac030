import { SCRIPT_VERSION } from "@/app-frame/call-ringing";
import type { IconName } from "@/platform/icon-name";
import type { RingButton, RingCard } from "@/records/ring";
import { CALL_GREEN, END_RED, SEE_THROUGH } from "../call-look/call-colours";
import { ringTitle, withoutKeys } from "../phone/call-words";

interface RingView {
  title: string;
  words: string;
  answers: RingButton[];
  /** A link of the web app: what it is about. */
  target?: string;
}

/** What the screen shows of a ring. Answers are only offered where this app knows what they mean. */
export function ringView({ title, said, href, script }: RingCard): RingView {
  const known = script?.v === SCRIPT_VERSION ? script : undefined;
  return {
    title: known?.title || title || ringTitle({ said }),
    words: withoutKeys(script?.caption ?? said),
    answers: known?.buttons ?? [],
    target: script?.open ?? href,
  };
}

/** What the screen says once the server has the answer. */
export const replyTo = (action: string, answers: RingButton[]): string =>
  answers.find((answer) => answer.action === action)?.reply?.text || "Done. Zovri has it.";

const COLOURS: Record<string, string> = { danger: END_RED, secondary: SEE_THROUGH };
export const answerColour = ({ style = "" }: RingButton): string => COLOURS[style] ?? CALL_GREEN;

const ICONS: Record<string, IconName> = { got_it: "checkmark-circle", remind: "alarm-outline" };
export const answerIcon = ({ action }: RingButton): IconName | undefined => ICONS[action];
