import { useWindowDimensions } from "react-native";

/** How many times larger than usual the phone's setting makes text. */
export const useTextSize = (): number => useWindowDimensions().fontScale;
