import type { TextStyle } from "react-native";
import { useTheme } from "@/screen-kit/theme";
import { presetFor, type Wallpaper } from "./wallpapers";

/** The colours for what is drawn straight on the background. */
export interface HomeInk {
  text: string;
  soft: string;
  button: string;
  buttonText: string;
  shadow?: TextStyle;
  statusBar: "auto" | "light";
}

const WHITE = "#FFFFFF";

/** Keeps words readable on a picture. */
const ON_WALLPAPER_SHADOW: TextStyle = {
  textShadowColor: "rgba(0, 0, 0, 0.45)",
  textShadowOffset: { width: 0, height: 1 },
  textShadowRadius: 3,
};

const ON_WALLPAPER: HomeInk = {
  text: WHITE,
  soft: "rgba(255, 255, 255, 0.82)",
  button: "rgba(255, 255, 255, 0.22)",
  buttonText: WHITE,
  shadow: ON_WALLPAPER_SHADOW,
  statusBar: "light",
};

export function useHomeInk(wallpaper: Wallpaper): HomeInk {
  const { text, muted, card, primary } = useTheme();
  const preset = presetFor(wallpaper);
  if (!preset || preset.colours) return ON_WALLPAPER;
  return { text, soft: muted, button: card, buttonText: primary, statusBar: "auto" };
}
