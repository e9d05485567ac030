import { useEffect, useState } from "react";
import { codegenNativeCommands, Keyboard, Modal, TextInput } from "react-native";
import { useLiesOverApp } from "./over-the-app";
import type { OverlayProps } from "./overlay-props";

/**
 * A layer over the whole app, with nothing of its own but its children. The phone's back button calls `onClose`,
 * and so does a screen that comes in front from outside.
 */
export function Overlay({ onClose, fade = false, children }: OverlayProps) {
  useLiesOverApp(onClose);
  const bringKeyboard = useBringKeyboard();
  return (
    <Modal transparent animationType={fade ? "fade" : "slide"} onRequestClose={onClose} onShow={bringKeyboard}>
      {children}
    </Modal>
  );
}

/** In milliseconds. */
const LOOK_EVERY = 100;
const LOOKS = 10;

const native = codegenNativeCommands<{ focus: (field: object) => void }>({ supportedCommands: ["focus"] });

/**
 * For a field that opens ready to type: Android hears no wish for the keyboard until the layer's window has the phone's
 * focus. That is a moment after it shows, and nothing tells when. A keyboard that was up for the screen behind may go only
 * then. So for a second, the wish is said again whenever the keyboard isn't there.
 */
function useBringKeyboard(): () => void {
  const [behind] = useState(TextInput.State.currentlyFocusedInput);
  const [isShown, setIsShown] = useState(false);
  useEffect(() => {
    if (!isShown) return;
    let looks = 0;
    const looking = setInterval(() => {
      looks += 1;
      if (looks === LOOKS) clearInterval(looking);
      const field = TextInput.State.currentlyFocusedInput();
      // Its own `focus` does nothing, since it has the focus already.
      if (field && field !== behind && !Keyboard.isVisible()) native.focus(field);
    }, LOOK_EVERY);
    return () => clearInterval(looking);
  }, [isShown, behind]);
  return () => setIsShown(true);
}
