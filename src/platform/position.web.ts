import { type Reading, toReading } from "./reading";

const REFUSED = 1;

/** Browsers tell a page its place only over a safe connection or on this machine. */
export const canLocate = (): boolean => window.isSecureContext && "geolocation" in navigator;

const locate = (options: PositionOptions) =>
  new Promise<Reading>((resolve, reject) => {
    navigator.geolocation.getCurrentPosition((found) => resolve(toReading(found)), reject, options);
  });

export async function mayLocate(): Promise<boolean> {
  if (!canLocate()) return false;
  return (await navigator.permissions.query({ name: "geolocation" })).state === "granted";
}

/** The browser asks when a page first wants its place; a place that can't be found is no refusal. */
export async function askToLocate(): Promise<boolean> {
  if (!canLocate()) return false;
  return locate({ maximumAge: Number.POSITIVE_INFINITY }).then(
    () => true,
    (error: GeolocationPositionError) => error.code !== REFUSED,
  );
}

/** A browser doesn't tell. */
export const mayLocateRoughly = async (): Promise<boolean> => false;

export const currentPosition = (accuracy: "balanced" | "high"): Promise<Reading> =>
  locate({ enableHighAccuracy: accuracy === "high" });

export const lastKnownPosition = (maxAge: number): Promise<Reading | undefined> =>
  locate({ maximumAge: maxAge, timeout: 0 }).catch(() => undefined);

/** A browser has no compass for pages that haven't asked for it. */
export const heading = async (): Promise<number | undefined> => undefined;
