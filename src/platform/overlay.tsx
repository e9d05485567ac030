import type { ReactNode } from "react";
import { Modal } from "react-native";

/** A layer over the whole app, with nothing of its own but its children. The phone's back button calls `onClose`. */
export function Overlay({ onClose, children }: { onClose: () => void; children: ReactNode }) {
  return (
    <Modal transparent animationType="slide" onRequestClose={onClose}>
      {children}
    </Modal>
  );
}
