import { useState } from "react";
import { View, type ViewProps } from "react-native";

interface AnnouncedProps extends Omit<ViewProps, "aria-live" | "collapsable"> {
  /** For what stands there when the screen opens: it is told only from when these words change. */
  from?: string;
}

/** Tells those who can't see the screen what comes up in it, and what changes there. */
export function Announced({ from, ...view }: AnnouncedProps) {
  const [before] = useState(from);
  const [hasChanged, setHasChanged] = useState(from === undefined);
  if (!hasChanged && from !== before) setHasChanged(true);
  // Android has no view for what only lays out, and then nothing there speaks.
  return <View {...view} aria-live={hasChanged ? "polite" : "off"} collapsable={false} />;
}
