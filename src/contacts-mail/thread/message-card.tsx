/*
 * Draws one message as a card: sender and time, addresses, a mark for the assistant, text,
 * attachments. The sender's address is looked up among the conversation's people, and what is
 * found there helps decide the colour and the name, and whether the heading opens a contact. Lines
 * with nothing to say are left out, so a message without readable text still gets its heading.
 */
import { StyleSheet, Text, View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import type { MailMessage } from "@/records/mail";
import { type byEmail, nameFor, plainName, readable } from "@/records/mail-text";
import type { Instant } from "@/records/time";
import { FlowingText } from "@/screen-kit/flowing-text";
import { Icon } from "@/screen-kit/icon";
import { Pill } from "@/screen-kit/pill";
import { TapArea } from "@/screen-kit/tap-area";
import { font, space, useTheme } from "@/screen-kit/theme";
import { thumbHigh } from "@/screen-kit/theme-tokens";
import { when } from "@/screen-kit/words";
import { joined } from "@/words/joined";
import { Attachments } from "./attachments";

interface MessageCardProps {
  message: MailMessage;
  people: ReturnType<typeof byEmail>;
  /** The user's own address. */
  myEmail?: string;
  now: Instant;
}

/** One message of a conversation, with what came with it. */
export function MessageCard({ message, people, myEmail, now }: MessageCardProps) {
  const theme = useTheme();
  const { direction, from = {}, to = [], cc = [], sentAt, sentByAgent } = message;
  const address = from.email?.toLowerCase();
  const person = people.get(address ?? "");
  // A colleague's message counts as ours even when it came in as inbound.
  const isOurs = direction === "outbound" || person?.isInternal === true;
  // Tested with || rather than ??, so an empty name falls through to the next source just as a
  // missing one does.
  const name = plainName(from.name) || person?.name || from.email || "Unknown";
  // Without the first test, a message with no address would be marked "(you)" while the user's own
  // address is still undefined, because undefined equals undefined.
  const isMe = !!address && address === myEmail?.toLowerCase();
  // Gives false when there are no names, so that no bare "cc" is left standing among the facts.
  const named = (before: string, addresses: typeof to) => {
    const names = addresses.map((one) => nameFor(one, people)).filter(Boolean);
    return names.length > 0 && `${before} ${names.join(", ")}`;
  };
  // The address is left out when it already stands in the heading as the name.
  const facts = joined([from.email !== name && from.email, named("to", to), named("cc", cc)]);
  const text = readable(message);

  const colour = isOurs ? theme.primary : theme.text;
  const title = <Text style={[font.callout, styles.name, { color: colour }]}>{isMe ? `${name} (you)` : name}</Text>;
  return (
    <View style={[styles.card, isOurs && { backgroundColor: theme.primarySoft }]}>
      <View style={styles.line}>
        {person ? (
          <TapArea
            accessibilityLabel={`${name}, open their contact`}
            onPress={() => openScreen("/contacts/[id]", { id: person._id })}
            style={styles.person}
          >
            <Icon name="person-circle-outline" size={18} color={colour} />
            {title}
          </TapArea>
        ) : (
          <View style={styles.fills}>{title}</View>
        )}
        <FlowingText style={[font.footnote, { color: theme.muted }]}>{when(sentAt, now)}</FlowingText>
      </View>
      {!!facts && <FlowingText style={[font.footnote, { color: theme.muted }]}>{facts}</FlowingText>}
      {sentByAgent && <Pill label="Sent by the assistant" color="#7C3AED" />}
      {!!text && (
        <Text selectable style={[font.body, styles.text, { color: theme.text }]}>
          {text}
        </Text>
      )}
      <Attachments message={message} />
    </View>
  );
}

/**
 * The heading takes the width that the time leaves, whether or not it can be tapped. The name may
 * shrink, so a long one wraps beside the icon instead of running out of the row.
 */
const styles = StyleSheet.create({
  card: { gap: space.xs, padding: space.lg },
  line: { flexDirection: "row", alignItems: "center", gap: space.sm },
  fills: { flex: 1 },
  person: { ...thumbHigh(font.callout.lineHeight), flex: 1, flexDirection: "row", alignItems: "center", gap: 5 },
  name: { flexShrink: 1, fontWeight: "700" },
  text: { marginVertical: space.xs },
});
