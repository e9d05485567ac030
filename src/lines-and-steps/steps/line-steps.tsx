import { StyleSheet, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { jobIdOf } from "@/records/lines";
import { inStepOrder, stepTicked } from "@/records/steps";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { Hint } from "@/screen-kit/hint";
import { Loaded } from "@/screen-kit/loaded";
import { Section } from "@/screen-kit/section";
import { TextAction } from "@/screen-kit/text-action";
import { space } from "@/screen-kit/theme";
import { useStepsOfItems } from "../line-records/use-steps-of-items";
import { useMaterialPicker } from "../material-picker/use-material-picker";
import { CopySteps } from "./copy-steps";
import { MadePrice } from "./made-price";
import { NoSteps } from "./no-steps";
import { StepRail } from "./step-rail";
import { useAddStep } from "./use-add-step";
import { WordsCheck } from "./words-check";

/** The steps that make a line or part, to tick and to change. */
export function LineSteps({ lineId }: { lineId: string }) {
  const read = useStepsOfItems([lineId]);
  const { data: line } = useRpc("entities:getDetail", { entityId: lineId });
  const { data: processes } = useRpc("processes:list");
  const choose = useChooser();
  const { pick: pickMaterial } = useMaterialPicker();
  const steps = inStepOrder(read.data?.[lineId] ?? []);
  const { run: addStep, busy: isAdding } = useAddStep(lineId, steps);

  const context = { itemId: lineId, steps, processes, choose, pickMaterial, addStep };
  const done = steps.filter(stepTicked).length;
  const jobId = line && jobIdOf(line);
  return (
    <>
      <View style={styles.steps}>
        <Section
          title={steps.length ? `Steps (${done} of ${steps.length} done)` : "Steps"}
          action={read.data && <TextAction label="Add a step" busy={isAdding} onPress={() => addStep()} />}
        >
          <Loaded read={read}>
            {() => (steps.length ? <StepRail {...context} /> : <NoSteps lineId={lineId} onAdd={() => addStep()} />)}
          </Loaded>
        </Section>
        {steps.length > 0 && (
          <>
            {jobId && <WordsCheck lineId={lineId} jobId={jobId} steps={steps} />}
            <Hint>Tap a step to change it, add a note, move it, add a step next to it or take it off.</Hint>
          </>
        )}
      </View>
      {steps.length > 0 && (
        <>
          <MadePrice lineId={lineId} />
          {jobId && <CopySteps lineId={lineId} jobId={jobId} />}
        </>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  steps: { gap: space.md },
});
