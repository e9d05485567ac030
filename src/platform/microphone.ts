// biome-ignore lint/correctness/useReactNativePlatformComponents: the phones are Android phones
import { PermissionsAndroid } from "react-native";
import type { PhoneAnswer } from "./phone-answer";
import { countAsAsked } from "./work-under-way";

const { PERMISSIONS, RESULTS } = PermissionsAndroid;

export const microphoneAllowed = (): Promise<boolean> => PermissionsAndroid.check(PERMISSIONS.RECORD_AUDIO);

/** Has the phone ask the user, unless the answer stands already. */
export async function askForMicrophone(): Promise<PhoneAnswer> {
  switch (await countAsAsked(PermissionsAndroid.request(PERMISSIONS.RECORD_AUDIO))) {
    case RESULTS.GRANTED:
      return "allowed";
    case RESULTS.NEVER_ASK_AGAIN:
      return "settings";
    default:
      return "no";
  }
}
