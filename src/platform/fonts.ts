import { type FontSource, loadAsync, useFonts } from "expo-font";

/** Whether these fonts can be drawn. A phone has them in its build; a browser fetches them, and goes on without them. */
export function useFontsReady(fonts: Record<string, FontSource>): boolean {
  const [areLoaded, error] = useFonts(fonts);
  return areLoaded || error !== null;
}

/** Has them ready before anything is drawn; a font that can't be had holds nothing up. */
export const loadFonts = (fonts: Record<string, FontSource>): Promise<void> => loadAsync(fonts).catch(() => {});
