import { Text } from "react-native";
import { UNCUT_WORDS } from "@/platform/cut-line";
import type { ProposalLine } from "@/records/job-proposals";
import { useTheme } from "@/screen-kit/theme";
import { marked } from "./marked-words";

interface MarkedTextProps {
  text: string;
  /** Without it nothing is marked. */
  line?: ProposalLine;
  /** It stands on a line that may be cut. */
  onOneLine?: boolean;
}

/** Quoted words, of which those stand out that the line says as well. */
export function MarkedText({ text, line, onOneLine }: MarkedTextProps) {
  const { marked: backgroundColor, text: color } = useTheme();
  if (!line) return text;
  return marked(text, line).map(({ text: piece, hit }, index) =>
    hit ? (
      // biome-ignore lint/suspicious/noArrayIndexKey: a text's pieces stay where they are, and may say the same
      <Text key={index} style={[{ backgroundColor, color }, onOneLine && UNCUT_WORDS]}>
        {piece}
      </Text>
    ) : (
      piece
    ),
  );
}
