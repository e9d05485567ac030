import { StyleSheet, Text, View } from "react-native";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { Confidence } from "@/records/ai-price";
import { aiPriceOf } from "@/records/line-prices";
import { TextAction } from "@/screen-kit/text-action";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { money } from "@/screen-kit/words";
import { LineWords, TickedLine } from "../line-plans/ticked-line";
import type { WaitingLine } from "./to-fill-in";

const SURE: Record<Confidence, string> = { high: "sure", medium: "check this", low: "a guess" };

interface WaitingPriceProps {
  price: WaitingLine;
  on: boolean;
  /** It keeps its own price. */
  isKept: boolean;
  onFlip: () => void;
  onKept: () => void;
}

/** A line whose AI price differs from its own: it takes that when it is ticked, or keeps its own at once. */
export function WaitingPrice({ price: { id, name, now, ai }, on, isKept, onFlip, onKept }: WaitingPriceProps) {
  const { muted } = useTheme();
  const keep = useAction(async () => {
    await save("aiPrices:keep", { lineIds: [id] }).catch(
      didItLand("entities:getDetail", { entityId: id }, ({ entity }) => aiPriceOf(entity.attributes)?.kept === true),
    );
    onKept();
  });
  const own = now === undefined ? "No price yet" : money(now, true);
  return (
    <View style={styles.row}>
      <View style={styles.line}>
        <TickedLine name={name} on={on} onPress={isKept ? undefined : onFlip}>
          <LineWords text={`${own} → ${money(ai.total, true)} · ${SURE[ai.confidence ?? "medium"]}`} />
          <LineWords text={ai.why} most={2} />
        </TickedLine>
      </View>
      <View style={styles.answer}>
        {isKept ? (
          <Text style={[font.subhead, { color: muted }]}>Keeps its own</Text>
        ) : (
          <TextAction
            label="Keep mine"
            accessibilityLabel={`Keep mine for ${name}`}
            busy={keep.busy}
            onPress={keep.run}
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // With large text the answer goes under the words.
  row: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    justifyContent: "flex-end",
    paddingRight: space.lg,
  },
  line: { flex: 1, flexBasis: "70%" },
  answer: { minHeight: 44, justifyContent: "center" },
});
