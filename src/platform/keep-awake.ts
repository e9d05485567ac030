import { useKeepAwake } from "expo-keep-awake";

/** Keeps the phone's display on for as long as it is shown. */
export function KeepAwake() {
  useKeepAwake(undefined, { suppressDeactivateWarnings: true });
  return null;
}
