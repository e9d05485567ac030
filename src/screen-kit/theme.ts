import { DarkTheme, DefaultTheme } from "expo-router";
import { useColorScheme } from "react-native";
import { type ColourPair, dark, light, type Palette, readableTint } from "./theme-tokens";

export { font, radius, space, toneColours } from "./theme-tokens";

const tintLight = (colour: string): ColourPair => readableTint(colour, false);
const tintDark = (colour: string): ColourPair => readableTint(colour, true);

const inSystemFont = (fontWeight: "400" | "500" | "600" | "700") => ({ fontFamily: "System", fontWeight });

/** The router's own theme in our colours, and its headers and tab bars in the font of all other text. */
const forRouter = (routerTheme: typeof DefaultTheme, { primary, bg, card, text, border }: Palette) => ({
  ...routerTheme,
  colors: { ...routerTheme.colors, primary, background: bg, card, text, border, notification: primary },
  fonts: {
    regular: inSystemFont("400"),
    medium: inSystemFont("500"),
    bold: inSystemFont("600"),
    heavy: inSystemFont("700"),
  },
});

const lightNavigation = forRouter(DefaultTheme, light);
const darkNavigation = forRouter(DarkTheme, dark);

const useIsDark = () => useColorScheme() === "dark";

/** The palette of the phone's scheme. */
export const useTheme = () => (useIsDark() ? dark : light);

/** A function that turns a colour from the data into a pair for the phone's scheme. */
export const useTint = () => (useIsDark() ? tintDark : tintLight);

/** For the root layout, so that headers, tab bars and backgrounds match. */
export const useNavigationTheme = () => (useIsDark() ? darkNavigation : lightNavigation);
