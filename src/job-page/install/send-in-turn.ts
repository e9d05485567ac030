interface Sending<Item> {
  /** Tells how much of the item has gone, up to 1. */
  send: (item: Item, onPart: (part: number) => void, signal: AbortSignal) => Promise<unknown>;
  signal: AbortSignal;
  onProgress: (sent: number, part: number) => void;
}

interface Outcome<Item> {
  /** What didn't go. */
  left: Item[];
  /** Nothing after a stop: whoever stopped it needn't be told. */
  error?: unknown;
}

/** Sends one item after another, up to the first that fails. */
export async function sendInTurn<Item>(
  items: Item[],
  { send, signal, onProgress }: Sending<Item>,
): Promise<Outcome<Item>> {
  let sent = 0;
  try {
    for (const item of items) {
      if (signal.aborted) break;
      onProgress(sent, 0);
      await send(item, (part) => onProgress(sent, part), signal);
      sent += 1;
    }
  } catch (error) {
    return { left: items.slice(sent), error: signal.aborted ? undefined : error };
  }
  return { left: items.slice(sent) };
}
