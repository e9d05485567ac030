import { useEffect, useEffectEvent } from "react";

interface UsageSheetProps {
  /** The step that was finished just now. */
  stepId: string;
  /** It was told before, and this takes its place. */
  replace?: boolean;
  onClose: () => void;
  onSaved: () => void;
}

/** Asks what material a finished step has used. As long as nothing can be told there, it closes at once. */
export function UsageSheet({ onClose }: UsageSheetProps) {
  const close = useEffectEvent(onClose);
  useEffect(() => close(), []);
  return null;
}
