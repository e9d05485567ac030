import type { ScrollView, View } from "react-native";

/** Whether a long list stays where it is by itself, to the point, when rows come in above. */
export const KEEPS_PLACE = true;

/** Keeps a page below one of its parts while that grows. A phone's page stays there by itself. */
export const holdBelow = (_above: View | null, _page: ScrollView | null, _gap: number): (() => void) | undefined =>
  undefined;
