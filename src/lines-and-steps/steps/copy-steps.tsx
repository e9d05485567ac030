import { untilShown } from "@/app-frame/saving/save";
import { Button } from "@/screen-kit/button";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { useInFront } from "@/screen-kit/page/use-in-front";
import { useAction } from "@/screen-kit/use-action";
import { copyToOthers } from "./copy-to-others";

/** Gives a line's steps to others of its job. */
export function CopySteps({ lineId, jobId }: { lineId: string; jobId: string }) {
  const choose = useChooser();
  const inFront = useInFront();
  const { run, busy } = useAction(() => untilShown(copyToOthers(lineId, jobId, { choose, inFront })));
  return (
    <Button label="Copy these steps to other lines" icon="copy-outline" kind="secondary" busy={busy} onPress={run} />
  );
}
