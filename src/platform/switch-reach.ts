import type { ViewStyle } from "react-native";

/** Makes a switch as high as a thumb needs it, without moving its neighbours. Android's switches know no `hitSlop`. */
export const switchReach: ViewStyle = { paddingVertical: 8.5, marginVertical: -8.5 };
