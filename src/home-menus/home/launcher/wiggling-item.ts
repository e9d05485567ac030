import type { ViewProps } from "react-native";

export interface WigglingItem extends ViewProps {
  isOn: boolean;
  /** Neighbours swing against each other. */
  index: number;
  size: "app" | "widget";
}
