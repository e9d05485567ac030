import type { RingCard } from "../../../src/records/ring";
import type { Instant } from "../../../src/records/time";
import type { PushData } from "../../../src/records/web-app-link";
import { type Row, table } from "../../engine/table";

/** A phone that takes notifications; its push token is its id. */
export interface Phone extends Row {
  staffId: string;
  name?: string;
  /** Whether its owner turned on being rung. */
  rings: boolean;
}

export const phones = table<Phone>("phone", () => []);

/** Something sent to phones. The previews ask for it, there being no push service between them. */
export interface Message extends Row {
  /** The push tokens of the phones it goes to; left out, every preview that is open gets it. */
  to?: string[];
  notification?: { title: string; body: string; data: PushData };
  ring?: RingCard;
  /** When it rang. */
  rangAt?: Instant;
  /** What stands on a sheet that is held before the previews' cameras. */
  code?: string;
  /** What the user answered to the ring. */
  answer?: string;
}

export const messages = table<Message>("message", () => []);

/** Rings that somebody has put off; each goes out once `rangAt` has come. */
export const ringsPutOff = table<Message>("ring-put-off", () => []);
