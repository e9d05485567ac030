import { type FontSource, useFonts } from "expo-font";

/** Whether these fonts can be drawn. A phone has them in its build; a browser fetches them, and goes on without them. */
export function useFontsReady(fonts: Record<string, FontSource>): boolean {
  const [areLoaded, error] = useFonts(fonts);
  return areLoaded || error !== null;
}
