import type { LocationPoint } from "@/records/location";

/**
 * The way to the phone's home-screen widgets, the notice of the nearest install and the install on the lock screen.
 * Android has none of them yet, so nothing happens here and nothing is offered.
 */
export async function refreshWidgets(_options?: { force?: boolean }): Promise<void> {}

export async function clearWidgets(): Promise<void> {}

/** Hears where the phone is, also while the app is closed. */
export async function nearbyFromReading(_point: LocationPoint): Promise<void> {}

export async function askToShowNearest(): Promise<void> {}

interface LockScreenInstall {
  /** Whether the job may be shown on the lock screen. */
  offer: boolean;
  on: boolean;
  busy: boolean;
  /** True once it is shown. */
  show(): Promise<boolean>;
  hide(): Promise<void>;
}

const NOT_OFFERED: LockScreenInstall = {
  offer: false,
  on: false,
  busy: false,
  show: async () => false,
  hide: async () => {},
};

export const useLockScreenInstall = (_jobId: string): LockScreenInstall => NOT_OFFERED;
