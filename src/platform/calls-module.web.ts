import type { CallsModule } from "./calls-module-types";
import { openRingScreen } from "./ring-screen.web";

let page = "";
let screen: ReturnType<typeof openRingScreen> | undefined;
let onPress: (press: { id: string }) => void = () => {};

function close(): void {
  screen?.close();
  screen = undefined;
}

function press(id: string): void {
  // As on a phone that isn't locked, the call goes on in the app.
  if (id === "answer") close();
  onPress({ id });
}

/** The preview's stand-in: it rings on the page and speaks with the browser's voice. */
export const callsModule: CallsModule | null = {
  ring() {
    screen = openRingScreen(page, press);
  },
  stopRinging() {},
  show(next) {
    page = next;
    screen?.draw(page);
  },
  close,
  say(text) {
    speechSynthesis.cancel();
    if (!text) return;
    const words = new SpeechSynthesisUtterance(text);
    words.lang = "en-AU";
    speechSynthesis.speak(words);
  },
  canRingFullScreen: () => true,
  addListener(_event, listener) {
    onPress = listener;
  },
};

/** The sample business rings every preview. */
export const ringsUnasked: boolean = true;

export const openFullScreenSettings = (): void => {};
