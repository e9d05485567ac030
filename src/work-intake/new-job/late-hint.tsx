import { Hint } from "@/screen-kit/hint";
import { useRowsLeave } from "@/screen-kit/page-top";

/** Tells more once the e-mail has been read. Longer words push on the form below them, and shorter ones let it up. */
export function LateHint({ words }: { words: string }) {
  useRowsLeave(words.length);
  return <Hint>{words}</Hint>;
}
