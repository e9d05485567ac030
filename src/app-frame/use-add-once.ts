import { useRef } from "react";
import { gotNoAnswer, unlessRefused } from "./api-error";

interface Additions<Entry, Sent> {
  /** Reads the list afresh. */
  read: () => Promise<Entry[]>;
  idOf: (entry: Entry) => string;
  /** Whether an entry is what was sent. */
  isFrom: (entry: Entry, sent: Sent) => boolean;
}

/**
 * For additions that mustn't be made twice. After a try that got no answer nobody knows whether it was saved, so the
 * next one first looks for an entry that wasn't there before.
 */
export function useAddOnce<Entry, Sent>({ read, idOf, isFrom }: Additions<Entry, Sent>) {
  /** What got no answer, and the entries from before the first such try. */
  const lost = useRef<{ sent: Sent; before: string[] }>(undefined);

  return {
    /** What a try without an answer has added after all: what it sent, or only what is wanted now. Told once. */
    async findLost(wanted?: Sent): Promise<{ entry: Entry; sent: Sent } | undefined> {
      if (!lost.current) return undefined;
      const { before } = lost.current;
      const sent = wanted ?? lost.current.sent;
      const entry = (await read()).find((one) => !before.includes(idOf(one)) && isFrom(one, sent));
      if (!entry) return undefined;
      lost.current = undefined;
      return { entry, sent };
    },

    /** @param known The entries as the user sees them, once they have been read. */
    async add<Answer>(sent: Sent, save: () => Promise<Answer>, known?: Entry[]): Promise<Answer> {
      const there = known ?? (await read().catch(unlessRefused));
      const answer = await save().catch((error) => {
        if (there && gotNoAnswer(error)) lost.current = { sent, before: lost.current?.before ?? there.map(idOf) };
        throw error;
      });
      lost.current = undefined;
      return answer;
    },
  };
}
