import type { NativeStackNavigationOptions } from "expo-router";

/** A screen that comes up over half of the one before, and can be pulled up to full height. */
export const sheet: NativeStackNavigationOptions = {
  presentation: "formSheet",
  sheetAllowedDetents: [0.6, 1],
  sheetGrabberVisible: true,
};
