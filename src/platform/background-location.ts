import { applicationId } from "expo-application";
import { startActivityAsync } from "expo-intent-launcher";
import * as Location from "expo-location";
import { defineTask } from "expo-task-manager";
import { mayLocate } from "./position";
import { type Reading, toReading } from "./reading";
import type { WatchOptions } from "./watch-options";
import { countAsAsked } from "./work-under-way";

/**
 * Says what is to be done with readings that come in while the app may be closed. The phone then starts the app
 * without a screen, so this must run as soon as the app's code loads.
 */
export function defineLocationTask(task: string, work: (readings: Reading[]) => Promise<void>): void {
  defineTask<{ locations?: Location.LocationObject[] }>(task, async ({ data, error }) => {
    if (!error && data?.locations?.length) await work(data.locations.map(toReading));
  });
}

/** Whether Location is on in the phone's settings. */
export const isLocationOn = (): Promise<boolean> => Location.hasServicesEnabledAsync();

export const canWatchInBackground = (): Promise<boolean> => Location.isBackgroundLocationAvailableAsync();

/** Whether the app may see where the phone is all the time. Doesn't ask the user. */
export const mayWatchInBackground = async (): Promise<boolean> =>
  (await Location.getBackgroundPermissionsAsync()).granted && (await mayLocate());

/** The same, but the phone asks the user; the permission of `askToLocate` comes first. */
export const askToWatchInBackground = async (): Promise<boolean> =>
  (await countAsAsked(Location.requestBackgroundPermissionsAsync())).granted;

/**
 * Asks the user to leave the app out of battery saving, which ends the watching and keeps it from starting again by
 * itself. The phone doesn't ask whoever has done so.
 */
export async function askToSpareFromBatterySaving(): Promise<void> {
  const data = `package:${applicationId}`;
  await countAsAsked(startActivityAsync("android.settings.REQUEST_IGNORE_BATTERY_OPTIMIZATIONS", { data }));
}

/** Starts handing readings to the task, or, when it already gets them, changes how and under which notice. */
export const startWatching = (task: string, { metres, ms, notice }: WatchOptions): Promise<void> =>
  Location.startLocationUpdatesAsync(task, {
    accuracy: Location.Accuracy.Balanced,
    distanceInterval: metres,
    timeInterval: ms,
    // What comes a moment early is held back for the next one, which a parked van doesn't send.
    deferredUpdatesInterval: ms / 2,
    pausesUpdatesAutomatically: false,
    activityType: Location.ActivityType.Other,
    foregroundService: {
      notificationTitle: notice.title,
      notificationBody: notice.body,
      notificationColor: notice.colour,
    },
  });

export const isWatching = (task: string): Promise<boolean> => Location.hasStartedLocationUpdatesAsync(task);

export async function stopWatching(task: string): Promise<void> {
  if (await isWatching(task)) await Location.stopLocationUpdatesAsync(task);
}
