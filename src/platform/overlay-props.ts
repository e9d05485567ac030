import type { ReactNode } from "react";

export interface OverlayProps {
  onClose: () => void;
  /** Appears where it is, in place of coming up from below. */
  fade?: boolean;
  children: ReactNode;
}
