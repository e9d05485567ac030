import type { FlashListRef } from "@shopify/flash-list";
import { useEffect, useEffectEvent, useRef } from "react";
import type { Instant } from "@/records/time";
import { type AgendaRow, isHeading } from "./agenda";
import { type Fortnight, fortnightOf } from "./fortnight";

/** Where this week's list opens: at today, or the next day that has something on. Other weeks begin at their top. */
export function placeOfToday(rows: readonly AgendaRow[], { from }: Fortnight, now: Instant): number {
  const today = new Date(now).setHours(0, 0, 0, 0);
  if (from !== fortnightOf(now).from) return 0;
  return Math.max(
    rows.findIndex((row) => isHeading(row) && row.day >= today),
    0,
  );
}

/**
 * For the list of a fortnight: it opens once all rows are there, since those that come in later push today down. Who has
 * scrolled by then stays where they are.
 */
export function useOpenAtToday(fortnight: Fortnight, rows: readonly AgendaRow[] | null | undefined) {
  const list = useRef<FlashListRef<AgendaRow>>(null);
  const open = useEffectEvent(() => {
    const index = placeOfToday(rows ?? [], fortnight, Date.now());
    // Without a layout there is nowhere to go, and the list would throw.
    if (!index || !list.current?.getLayout(index)) return;
    if (list.current.getFirstVisibleIndex() <= 0) list.current.scrollToIndex({ index, animated: false });
  });
  const opened = rows && fortnight.from;
  useEffect(() => {
    if (opened) open();
  }, [opened]);
  return list;
}
