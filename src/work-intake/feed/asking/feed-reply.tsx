import { ActivityIndicator, StyleSheet, Text, View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { BubbleView } from "@/conversations/messages/bubble-view";
import type { FeedCard } from "@/records/feed-cards";
import { Announced } from "@/screen-kit/announced";
import { GlyphButton } from "@/screen-kit/glyph-button";
import { Icon } from "@/screen-kit/icon";
import { fieldBox } from "@/screen-kit/labelled";
import { useKept } from "@/screen-kit/saving/use-kept";
import { TextAction } from "@/screen-kit/text-action";
import { TextBox } from "@/screen-kit/text-box";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { GUESS_COLOUR } from "@/screen-kit/theme-tokens";
import { type FeedRepliesContext, type FollowedAsk, useFeedReplies } from "./feed-replies";

interface FeedReplyProps {
  card: FeedCard;
  /** The key of the card above. */
  after?: string;
}

/** What was asked about a card with the answers, and the box to ask more. Outside the feed there is none. */
export function FeedReply({ card, after }: FeedReplyProps) {
  const { border } = useTheme();
  const asks = useFeedReplies();
  if (!asks) return null;
  const asked = asks.asked.filter(({ cardKey }) => cardKey === card.key);
  return (
    <View style={styles.part}>
      {asked.length > 0 && (
        <View style={[styles.asked, { borderColor: border }]}>
          {asked.map((ask) => (
            <Asked key={ask.id} ask={ask} />
          ))}
          <TextAction label="Carry on with your assistant ›" onPress={() => openScreen("/assistant")} />
        </View>
      )}
      <AskBox asks={asks} card={card} after={after} />
    </View>
  );
}

function Asked({ ask: { id, text, failed, status, answer } }: { ask: FollowedAsk }) {
  const { danger, muted, primary } = useTheme();
  return (
    <>
      <BubbleView bubble={answer.own ?? { id, role: "user", text }} />
      <Announced from={`${status} ${answer.replies.length}`} style={styles.answer}>
        {answer.replies.map((reply) => (
          <BubbleView key={reply.id} bubble={reply} />
        ))}
        {(status === "unsent" || status === "quiet") && (
          <Text style={[font.footnote, { color: danger }]}>
            {(status === "unsent" && failed) ||
              "Zovri couldn't answer that just now. Try again in a moment, or ask in your assistant."}
          </Text>
        )}
        {status === "working" && !answer.replies.length && (
          <View style={styles.working}>
            <ActivityIndicator size={14} color={primary} />
            <Text style={[font.footnote, styles.words, { color: muted }]}>
              Zovri's on it. You can carry on: the answer shows here.
            </Text>
          </View>
        )}
      </Announced>
    </>
  );
}

function AskBox({ asks, card, after }: FeedReplyProps & { asks: FeedRepliesContext }) {
  const theme = useTheme();
  const [text, setText] = useKept(`question about ${card.key}`, "");
  const type = (words: string) => {
    setText(words);
    asks.begin(!!words.trim(), card, after);
  };
  const submit = () => {
    asks.send(card, text, after);
    type("");
  };
  return (
    <View style={styles.box}>
      <Icon name="sparkles" size={18} color={GUESS_COLOUR} />
      <TextBox
        accessibilityLabel="Reply to Zovri about this"
        placeholder="Ask Zovri about this…"
        goesOn
        maxLength={2000}
        returnKeyType="send"
        value={text}
        onChangeText={type}
        onSubmitEditing={submit}
        style={[styles.field, { backgroundColor: theme.input }]}
      />
      {!!text.trim() && <GlyphButton icon="arrow-up" label="Send to Zovri" look="primary" onPress={submit} />}
    </View>
  );
}

const styles = StyleSheet.create({
  part: { gap: space.md },
  asked: { gap: space.sm, paddingTop: space.md, borderTopWidth: StyleSheet.hairlineWidth },
  answer: { gap: space.sm },
  working: { flexDirection: "row", alignItems: "center", gap: space.sm },
  words: { flexShrink: 1 },
  box: { flexDirection: "row", alignItems: "center", gap: space.sm },
  field: { ...fieldBox, flex: 1, minWidth: 0, borderRadius: radius.pill, fontSize: 16 },
});
