import { Modal } from "react-native";
import { useLiesOverApp } from "./over-the-app";
import type { OverlayProps } from "./overlay-props";

/**
 * A layer over the whole app, with nothing of its own but its children. The phone's back button calls `onClose`,
 * and so does a screen that comes in front from outside.
 */
export function Overlay({ onClose, fade = false, children }: OverlayProps) {
  useLiesOverApp(onClose);
  return (
    <Modal transparent animationType={fade ? "fade" : "slide"} onRequestClose={onClose}>
      {children}
    </Modal>
  );
}
