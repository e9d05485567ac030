import { openScreen } from "@/app-frame/opening/open-screen";
import type { Instant } from "@/records/time";

/** What the sheet of one date is opened with. */
export type DateParams = {
  title: string;
  entityId: string;
  /** The attribute that holds the date. */
  key: string;
  /** Milliseconds or a date text; empty without a date. */
  value: string;
};

interface EditDateOptions {
  title: string;
  entityId: string;
  key: string;
  value?: Instant | string | null;
}

/** Opens the sheet that sets or clears one date of a record. */
export const editDate = ({ value, ...options }: EditDateOptions): void =>
  openScreen("/date", { ...options, value: String(value ?? "") } satisfies DateParams);
