import { StyleSheet, Text, View } from "react-native";
import type { AssistantBubble, BubblePart, UserBubble } from "@/records/assistant-events";
import { personText } from "@/records/record-links";
import { font, space, useTheme } from "@/screen-kit/theme";
import { RecordCard } from "./record-card";
import { ReplyText } from "./reply-text";
import { Said } from "./speech-bubble";

/** One bubble of the conversation with the assistant, wherever that is shown. */
export function BubbleView({ bubble }: { bubble: AssistantBubble }) {
  const theme = useTheme();
  if (bubble.role === "user") return <Asked bubble={bubble} />;
  if (bubble.role === "banner")
    return <Text style={[font.caption, styles.banner, { color: theme.muted }]}>{bubble.text}</Text>;
  return (
    <View style={styles.reply}>
      {bubble.parts.map((part, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: parts only join at the end
        <PartView key={index} part={part} />
      ))}
    </View>
  );
}

function Asked({ bubble: { text, via } }: { bubble: UserBubble }) {
  const theme = useTheme();
  return (
    <View style={styles.asked}>
      <Said mine>{personText(text)}</Said>
      {via && <Text style={[font.caption, styles.via, { color: theme.muted }]}>{via}</Text>}
    </View>
  );
}

function PartView({ part }: { part: BubblePart }) {
  const theme = useTheme();
  if (part.type === "text") return <ReplyText text={part.text} />;
  return (
    <View style={styles.cards}>
      {part.title && <Text style={[font.footnote, styles.title, { color: theme.muted }]}>{part.title}</Text>}
      {part.items.map((item, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the same record may be shown twice
        <RecordCard key={index} item={item} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { textAlign: "center" },
  asked: { gap: 2 },
  via: { alignSelf: "flex-end" },
  reply: { alignSelf: "flex-start", maxWidth: "95%", gap: space.sm },
  cards: { gap: space.xs },
  title: { fontWeight: "600" },
});
