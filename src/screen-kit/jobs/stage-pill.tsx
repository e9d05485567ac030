import { jobStage } from "@/records/status-words";
import { Pill } from "../pill";
import { TapArea } from "../tap-area";
import { thumbHigh } from "../theme-tokens";
import { useAction } from "../use-action";
import { useChangeStage } from "./change-stage";

interface StagePillProps {
  jobId: string;
  stage?: string;
  /** For whoever may not change it. */
  onPress?: () => void;
}

/** Where a job is up to, and the way to move it on. */
export function StagePill({ jobId, stage, onPress }: StagePillProps) {
  const changeStage = useChangeStage(jobId, stage);
  const { run, busy } = useAction(async () => changeStage?.());
  const words = jobStage(stage);
  const label = words?.label ?? stage ?? "No stage";
  const press = changeStage ? run : onPress;
  return (
    <TapArea
      accessibilityLabel={`Stage: ${label}${changeStage ? ", change" : ""}`}
      aria-busy={busy}
      disabled={!press}
      onPress={press}
      style={thumbHigh(24)}
    >
      <Pill label={label} color={words?.color} chevron={!!changeStage} busy={busy} />
    </TapArea>
  );
}
