import { shortened } from "@/words/shortened";
import type { Ring, RingButton, RingCard } from "./ring";
import type { WebAppLink } from "./web-app-link";

/** The version of a ring's script that this app understands. */
export const SCRIPT_VERSION = 1;

/** What is read out on a ring, without how it opens and which keys to press. */
export const ringWords = ({ said = "" }: Pick<Ring, "said">): string =>
  said
    .replace(/^Zovri here\.\s*/, "")
    .replace(/\s*Press 1.*$/s, "")
    .trim();

/** Its first sentence. */
export function ringTitle(ring: Pick<Ring, "said">): string {
  const [sentence = ""] = ringWords(ring).split(/(?<=[.!?])\s/, 1);
  return shortened(sentence, 70) || "Zovri rang you";
}

interface RingView {
  title: string;
  words: string;
  answers: RingButton[];
  /** What it is about. */
  target?: WebAppLink;
}

/** What is shown of a ring. Answers are only offered where this app knows what they mean. */
export function ringView({ title, said, href, script }: RingCard): RingView {
  const known = script?.v === SCRIPT_VERSION ? script : undefined;
  return {
    title: known?.title || title || ringTitle({ said }),
    words: ringWords({ said: script?.caption ?? said }),
    answers: known?.buttons ?? [],
    target: script?.open ?? href,
  };
}
