import { StyleSheet, Text, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { stepTicked } from "@/records/steps";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { font, space, useTheme } from "@/screen-kit/theme";
import { inMadeOrder, piecesWords } from "./made-order";
import { StepRow } from "./step-row";
import type { StepsContext } from "./steps-context";

/** A line's steps from the first to the last, under what the line is made of. */
export function StepRail(context: StepsContext) {
  const { muted } = useTheme();
  const { itemId: lineId, steps } = context;
  const { data: made } = useRpc("lines:made", { lineId });
  // It brings words above the steps, and another order.
  usePushesOn(!!made);
  const pieces = made ? piecesWords(made) : [];
  const now = steps.find((step) => !stepTicked(step));
  const rail = inMadeOrder(steps, made);
  return (
    <View style={styles.rail}>
      {pieces.length > 0 && <Text style={[font.subhead, styles.pieces, { color: muted }]}>{pieces.join("\n")}</Text>}
      {rail.map((step, index) => (
        <StepRow
          key={step._id}
          step={step}
          above={rail[index - 1]}
          isNow={step === now}
          isLast={index === rail.length - 1}
          forParts={made?.steps.find(({ stepId }) => stepId === step._id)?.forParts}
          context={context}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  rail: { paddingVertical: space.xs },
  pieces: { paddingHorizontal: space.lg, paddingTop: space.sm, paddingBottom: space.xs },
});
