/** What can hold a line up, in the order offered. */
export const HOLD_REASONS = {
  on_hold: "On hold",
  waiting_customer: "Waiting on the customer",
  waiting_stock: "Waiting on stock",
  reprint: "Reprint needed",
} as const;
type HoldReason = keyof typeof HOLD_REASONS;

export interface LineHold {
  reason?: string;
  note?: string;
}

/** What a held line says of its hold; nothing when it isn't held. */
export function holdOf({
  attributes,
}: {
  attributes?: { hold?: LineHold };
}): { label: string; note?: string } | undefined {
  const { reason = "", note } = attributes?.hold ?? {};
  if (!Object.hasOwn(HOLD_REASONS, reason)) return undefined;
  return { label: HOLD_REASONS[reason as HoldReason], note: note || undefined };
}

/** "Waiting on stock: due Friday". */
export const holdWords = ({ label, note }: { label: string; note?: string }): string =>
  note ? `${label}: ${note}` : label;
