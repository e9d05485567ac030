import * as Location from "expo-location";
import { type Reading, toReading } from "./reading";
import { countAsAsked } from "./work-under-way";

const ACCURACY = { balanced: Location.Accuracy.Balanced, high: Location.Accuracy.High };

/** An approximate place may lie two kilometres off, so it counts as none. */
const isPrecise = ({ granted, android }: Location.LocationPermissionResponse) =>
  granted && android?.accuracy !== "coarse";

/** Whether the app may see where the phone is while it is open. Doesn't ask the user. */
export const mayLocate = async (): Promise<boolean> => isPrecise(await Location.getForegroundPermissionsAsync());

/** The same, but the phone asks the user where it still can. */
export const askToLocate = async (): Promise<boolean> =>
  isPrecise(await countAsAsked(Location.requestForegroundPermissionsAsync()));

/** Whether the user lets the app see only roughly where the phone is. */
export async function mayLocateRoughly(): Promise<boolean> {
  const permission = await Location.getForegroundPermissionsAsync();
  return permission.granted && !isPrecise(permission);
}

/** Where the phone is now. It may take long, and fails without the permission. */
export const currentPosition = async (accuracy: keyof typeof ACCURACY): Promise<Reading> =>
  toReading(
    await Location.getCurrentPositionAsync({
      accuracy: ACCURACY[accuracy],
      // The phone would ask to turn on more of its location services, in the middle of other work.
      mayShowUserSettingsDialog: false,
    }),
  );

/** Where the phone last was, if it knows that from at most so many milliseconds ago. */
export async function lastKnownPosition(maxAge: number): Promise<Reading | undefined> {
  const location = await Location.getLastKnownPositionAsync({ maxAge });
  return location ? toReading(location) : undefined;
}

/** The direction that the phone faces, in degrees clockwise from north, if its compass can tell. It may take long. */
export async function heading(): Promise<number | undefined> {
  const { trueHeading, magHeading } = await Location.getHeadingAsync();
  return [trueHeading, magHeading].find((degrees) => degrees >= 0);
}
