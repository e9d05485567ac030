import { StyleSheet, Text, View } from "react-native";
import { openAddress } from "@/app-frame/opening/open-screen";
import type { ReplyMarkup } from "@/records/assistant-events";
import { font, space, useTheme } from "@/screen-kit/theme";
import { linesOf, type ReplyLine, type ReplySpan } from "./reply-markup";
import { SpeechBubble } from "./speech-bubble";

/** What the assistant has written, laid out, with the records that it names to tap. */
export const ReplyText = ({ text }: { text: ReplyMarkup }) => (
  <SpeechBubble>
    {linesOf(text).map((line, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: what was written doesn't change its order
      <Line key={index} line={line} />
    ))}
  </SpeechBubble>
);

function Line({ line: { kind, marker, spans } }: { line: ReplyLine }) {
  const theme = useTheme();
  if (kind === "gap") return <View style={styles.gap} />;
  const words = (
    <Text selectable style={[font.body, styles.words, kind === "heading" && styles.bold, { color: theme.text }]}>
      {spans.map((span, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: as above
        <SpanView key={index} span={span} />
      ))}
    </Text>
  );
  if (!marker) return words;
  return (
    <View style={styles.marked}>
      <Text style={[font.body, kind === "number" ? styles.number : styles.bullet, { color: theme.muted }]}>
        {marker}
      </Text>
      {words}
    </View>
  );
}

function SpanView({ span }: { span: ReplySpan }) {
  const theme = useTheme();
  if (span.type === "text") return <Text style={span.bold && styles.bold}>{span.text}</Text>;
  const { label, href } = span;
  if (!href) return <Text style={styles.record}>{label}</Text>;
  return (
    <Text accessibilityRole="link" onPress={() => openAddress(href)} style={[styles.record, { color: theme.primary }]}>
      {label}
    </Text>
  );
}

const styles = StyleSheet.create({
  gap: { height: 3 },
  marked: { flexDirection: "row", gap: space.xs },
  words: { flexShrink: 1 },
  bullet: { minWidth: 12 },
  number: { minWidth: 22 },
  bold: { fontWeight: "700" },
  record: { fontWeight: "600" },
});
