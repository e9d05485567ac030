import type { ReactNode } from "react";
import type { HomeInk } from "../home/home-ink";

interface StartHereProps {
  ink: HomeInk;
  /** Stands there once there is nothing left to start with. */
  children: ReactNode;
}

/** The way to the first tasks, under Home's greeting. */
export function StartHere({ children }: StartHereProps) {
  return children;
}
