import { str } from "@/records/attributes";
import type { RingButton, RingCard } from "@/records/ring";

/** The ring that a message carries, if it is one, with what can be read of it: one wrong text mustn't silence the phone. */
export function ringIn(message: string): RingCard | undefined {
  try {
    const { ring } = JSON.parse(message);
    const [id, secret, title] = [ring.id, ring.secret, ring.title].map(str);
    const said = str(ring.said) ?? title;
    if (!id || !secret || !said) return undefined;
    return {
      id,
      secret,
      report: str(ring.report),
      test: ring.test === true,
      title: title ?? "",
      said,
      href: str(ring.href),
      script: ring.script && {
        v: ring.script.v,
        title: str(ring.script.title),
        caption: str(ring.script.caption),
        buttons: buttonsIn(ring.script.buttons),
        open: str(ring.script.open),
      },
    };
  } catch {
    return undefined;
  }
}

function buttonsIn(given: unknown): RingButton[] {
  if (!Array.isArray(given)) return [];
  return given.flatMap((button) => {
    const [action, label, style, reply] = [button?.action, button?.label, button?.style, button?.reply?.text].map(str);
    return action && label ? [{ action, label, style, reply: reply ? { text: reply } : undefined }] : [];
  });
}
