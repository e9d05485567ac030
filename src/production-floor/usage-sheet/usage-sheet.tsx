import { useEffect, useEffectEvent, useState } from "react";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { showAlert } from "@/platform/alert";
import type { MaterialUse, UsageSuggestion } from "@/records/floor";
import { UsageForm } from "./usage-form";

interface UsageSheetProps {
  /** The step that was finished just now. */
  stepId: string;
  /** What was noted before, if this is to take its place. */
  replace?: readonly MaterialUse[];
  onClose: () => void;
  onSaved: () => void;
}

/** Asks what material a finished step has used. Where there is nothing to tell, it closes at once. */
export function UsageSheet({ stepId, replace, onClose, onSaved }: UsageSheetProps) {
  const read = useRpc("usage:suggest", { stepId }, { staleTime: 0 });
  // Filled in once, and with what is planned now: whatever is read later, what was typed stays.
  const [suggestion, open] = useState<UsageSuggestion>();
  const hasAnswer = read.isFetchedAfterMount && !read.isFetching;
  if (!suggestion && hasAnswer && read.isSuccess) open(read.data);
  const hasFailed = !suggestion && hasAnswer && read.isError;
  const hasNothing = suggestion?.planned.length === 0;

  const close = useEffectEvent(() => {
    // Nobody asked for the sheet after a tick; from a recent print somebody did.
    if (hasFailed && replace) showAlert("Couldn't load what was used", "Check your signal and try again.");
    onClose();
  });
  useEffect(() => {
    if (hasFailed || hasNothing) close();
  }, [hasFailed, hasNothing]);
  if (!suggestion || hasNothing) return null;
  return <UsageForm {...{ stepId, replace, suggestion, onClose, onSaved }} />;
}
