import { Text } from "react-native";
import type { PastLine } from "@/records/price-working";
import { Row } from "@/screen-kit/row";
import { font, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { pastLineWords } from "./working-words";

interface PastLineRowProps {
  line: PastLine;
  /** Whether prices are shown by the square metre. */
  perSqm: boolean;
  onOpen: (jobId: string) => void;
}

/** A line of an earlier job that a price rests on. */
export function PastLineRow({ line, perSqm, onOpen }: PastLineRowProps) {
  const { muted, text } = useTheme();
  const { price, ...words } = pastLineWords(line, perSqm);
  const { jobId, counted } = line;
  return (
    <Row
      {...words}
      right={price && <Text style={[font.callout, equalDigits, { color: counted ? text : muted }]}>{price}</Text>}
      rightLabel={price}
      whole
      onPress={jobId ? () => onOpen(jobId) : undefined}
    />
  );
}
