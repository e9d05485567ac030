import { ScrollView, StyleSheet, Text, View } from "react-native";
import { Empty } from "@/screen-kit/screen-states";
import { TapBox } from "@/screen-kit/tap-box";
import { font, radius, space, useTheme } from "@/screen-kit/theme";

const STARTER_QUESTIONS = [
  "What needs me today?",
  "Show me the jobs due this week",
  "How do I send a customer their artwork to approve?",
  "Remind me at 4pm to ring the venue",
  "What can you do?",
];

const WHAT_IT_DOES =
  "Ask about any job, tell it what to change, or ask how to do something in Zovri. It remembers what you tell it, checks in when something needs you, and it's the same assistant as on the website.";

/** Before anything was said: what the assistant is for, and some questions to begin with. */
export function Welcome({ onAsk }: { onAsk: (question: string) => void }) {
  const theme = useTheme();
  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
      <Empty icon="sparkles" title="Your assistant" body={WHAT_IT_DOES} />
      <View style={styles.questions}>
        {STARTER_QUESTIONS.map((question) => (
          <TapBox
            key={question}
            accessibilityLabel={question}
            onPress={() => onAsk(question)}
            style={[styles.question, { borderColor: theme.border }]}
          >
            <Text style={[font.callout, styles.words, { color: theme.primary }]}>{question}</Text>
          </TapBox>
        ))}
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, justifyContent: "center", padding: space.lg, gap: space.lg },
  questions: { alignItems: "center", gap: space.sm },
  question: {
    minHeight: 44,
    justifyContent: "center",
    paddingHorizontal: space.lg,
    paddingVertical: space.sm,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.xl,
  },
  words: { fontWeight: "600", textAlign: "center" },
});
