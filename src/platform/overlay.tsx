import { Modal } from "react-native";
import type { OverlayProps } from "./overlay-props";

/** A layer over the whole app, with nothing of its own but its children. The phone's back button calls `onClose`. */
export function Overlay({ onClose, fade = false, children }: OverlayProps) {
  return (
    <Modal transparent animationType={fade ? "fade" : "slide"} onRequestClose={onClose}>
      {children}
    </Modal>
  );
}
