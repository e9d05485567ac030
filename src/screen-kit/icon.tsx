import createIconSet from "@expo/vector-icons/createIconSet";
import Ionicons from "@expo/vector-icons/Ionicons";
import type { IconName } from "@/platform/icon-name";

/**
 * The glyphs under the name of their font's file, by which Android finds it in the build. Under any other name the
 * font would be loaded anew at each start, with blanks in place of the icons until then.
 */
const Glyph = createIconSet(Ionicons.glyphMap, "Ionicons", Ionicons.font.ionicons);

export const iconFont = Glyph.font;

/** A glyph of the app's one icon font. What it stands in tells a screen reader. */
export function Icon({ name, size, color }: { name: IconName; size: number; color: string }) {
  return <Glyph aria-hidden name={name} size={size} color={color} />;
}
