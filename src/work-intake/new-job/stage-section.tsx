import { JOB_STAGES, jobStage } from "@/records/status-words";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { Row, RowIcon } from "@/screen-kit/row";
import { Section } from "@/screen-kit/section";
import { useAction } from "@/screen-kit/use-action";

interface StageSectionProps {
  stage: string;
  note?: string;
  onChange: (stage: string) => void;
}

/** Where the new job starts. */
export function StageSection({ stage, note, onChange }: StageSectionProps) {
  const choose = useChooser();
  const { run: pickStage } = useAction(async () => {
    const picked = await choose({
      title: "Where is this job up to?",
      options: JOB_STAGES.filter(({ terminal }) => !terminal).map(({ key, label, color }) => ({
        key,
        label,
        color,
        current: key === stage,
      })),
    });
    if (picked) onChange(picked);
  });
  const known = jobStage(stage);
  return (
    <Section title="Stage">
      <Row
        left={<RowIcon icon="flag-outline" color={known?.color} />}
        title={known?.label ?? stage}
        subtitle={note}
        whole
        onPress={pickStage}
      />
    </Section>
  );
}
