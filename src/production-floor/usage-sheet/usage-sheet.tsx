import { useEffect, useEffectEvent } from "react";
import { useRpc } from "@/app-frame/use-rpc";
import { showAlert } from "@/platform/alert";
import { UsageForm } from "./usage-form";

interface UsageSheetProps {
  /** The step that was finished just now. */
  stepId: string;
  /** It was told before, and this takes its place. */
  replace?: boolean;
  onClose: () => void;
  onSaved: () => void;
}

/** Asks what material a finished step has used. Where there is nothing to tell, it closes at once. */
export function UsageSheet({ stepId, replace = false, onClose, onSaved }: UsageSheetProps) {
  const { data: suggestion, isError } = useRpc("usage:suggest", { stepId });
  const hasNothing = suggestion && !suggestion.planned.length;
  const close = useEffectEvent(() => {
    // Nobody asked for the sheet after a tick; from a recent print somebody did.
    if (isError && replace) showAlert("Couldn't load what was used", "Check your signal and try again.");
    onClose();
  });
  useEffect(() => {
    if (isError || hasNothing) close();
  }, [isError, hasNothing]);
  if (!suggestion || hasNothing) return null;
  return <UsageForm {...{ stepId, replace, suggestion, onClose, onSaved }} />;
}
