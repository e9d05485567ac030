import type { RingCard } from "@/records/ring";

/** What the sample business sends to a phone. */
export interface PreviewMessage {
  id: string;
  notification?: { title: string; body: string; data: Record<string, unknown> };
  ring?: RingCard;
  /** What stands on a sheet that is held before the camera. */
  code?: string;
}

const ASK_EVERY = 2_000;
const PHONE_KEY = "zovri.preview-phone";

/** Each browser tab is a phone of its own, with one token for as long as it is open. */
export function previewPhone(): string {
  const token = window.sessionStorage.getItem(PHONE_KEY) ?? `preview-${crypto.randomUUID()}`;
  window.sessionStorage.setItem(PHONE_KEY, token);
  return token;
}

const listeners = new Set<(message: PreviewMessage) => void>();
let isAsking = false;
let seen: number | undefined;

/** Calls `listener` for what arrives from now on. Gives the way to stop. */
export function onPreviewMessage(listener: (message: PreviewMessage) => void): () => void {
  listeners.add(listener);
  if (!isAsking) keepAsking();
  return () => listeners.delete(listener);
}

async function keepAsking(): Promise<void> {
  isAsking = true;
  // A business's own server has no messages for previews. One that is restarting doesn't answer for a moment.
  while (listeners.size > 0 && (await fetchMessages().catch(() => true)))
    await new Promise((resolve) => setTimeout(resolve, ASK_EVERY));
  isAsking = false;
}

async function fetchMessages(): Promise<boolean> {
  const reply = await fetch(`/sample/phones/${previewPhone()}/messages?after=${seen ?? ""}`);
  if (!reply.ok) return false;
  const { messages, last }: { messages: PreviewMessage[]; last: number } = await reply.json();
  seen = last;
  for (const message of messages) for (const listener of listeners) listener(message);
  return true;
}
