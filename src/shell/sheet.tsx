import type { NativeStackNavigationOptions } from "expo-router";
import { radius } from "@/screen-kit/theme-tokens";
import { SheetHandle, SheetTop } from "./sheet-top";

/** A screen that comes up over half of the one before, and can be pulled up to full height. */
export const sheet: NativeStackNavigationOptions = {
  presentation: "formSheet",
  sheetAllowedDetents: [0.6, 1],
  sheetCornerRadius: radius.lg,
  header: (props) => (
    <SheetTop {...props}>
      <SheetHandle />
    </SheetTop>
  ),
};
