import type { ReactNode } from "react";
import { Modal } from "react-native";

interface OverlayProps {
  onClose: () => void;
  /** Appears where it is, in place of coming up from below. */
  fade?: boolean;
  children: ReactNode;
}

/** A layer over the whole app, with nothing of its own but its children. The phone's back button calls `onClose`. */
export function Overlay({ onClose, fade = false, children }: OverlayProps) {
  return (
    <Modal transparent animationType={fade ? "fade" : "slide"} onRequestClose={onClose}>
      {children}
    </Modal>
  );
}
