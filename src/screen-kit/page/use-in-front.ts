import { NavigationContext } from "expo-router/react-navigation";
import { use } from "react";
import { joined } from "@/words/joined";

/**
 * For a question or a screen that comes once the server has answered, when the user may be elsewhere:
 * `await inFront()` waits until this screen is in front again. What waits goes with the screen.
 */
export function useInFront(): () => Promise<void> {
  const screen = use(NavigationContext);
  return () =>
    new Promise((goOn) => {
      if (!screen || screen.isFocused()) return goOn();
      const stop = screen.addListener("focus", () => {
        stop();
        goOn();
      });
    });
}

/**
 * For a question that can't wait, since a customer, money or stock depends on it: over another screen its words begin with
 * the name of what they are about.
 */
export function useAbout() {
  const screen = use(NavigationContext);
  return (name: string | undefined, words: string): string =>
    !screen || screen.isFocused() ? words : joined([name, words], ": ");
}

export type About = ReturnType<typeof useAbout>;
