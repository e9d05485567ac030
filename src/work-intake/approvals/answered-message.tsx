/*
 * Renders a quoted email: sender, time, subject and the text that `readable` makes of it. Short
 * text stands there whole, while long text goes to `Disclosure` as a function, which is called
 * with whether to show all of it. An email without text gets only its heading lines.
 */
import { StyleSheet, Text, View } from "react-native";
import type { MailMessage } from "@/records/mail";
import { plainName, readable } from "@/records/mail-text";
import { Disclosure } from "@/screen-kit/disclosure";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useNow } from "@/screen-kit/use-now";
import { when } from "@/screen-kit/words";

const LINES = 6;
const LONG = 400;

/** The message that a drafted reply answers, so that nobody approves one unread. */
export function AnsweredMessage({ message }: { message: MailMessage }) {
  const theme = useTheme();
  const now = useNow();
  const { from, subject, sentAt } = message;
  const text = readable(message);
  // Either measure is enough. One paragraph of 401 characters is long, and so are seven lines of
  // one word, while 400 characters on six lines show whole. Only real line breaks count here, not
  // lines wrapped by a narrow screen.
  const isLong = text.length > LONG || text.split("\n").length > LINES;
  // Zero takes the line limit off in React Native.
  const words = (isWhole: boolean) => (
    <Text selectable numberOfLines={isWhole ? 0 : LINES} style={[font.subhead, { color: theme.text }]}>
      {text}
    </Text>
  );
  return (
    <View style={[styles.quote, { borderLeftColor: theme.border }]}>
      <Text style={[font.caption, styles.caption, { color: theme.muted }]}>Replying to</Text>
      <Text style={[font.callout, styles.bold, { color: theme.text }]}>
        {plainName(from?.name) || from?.email || "Unknown"}
        <Text style={[font.footnote, styles.plain, { color: theme.muted }]}>{`  ${when(sentAt, now)}`}</Text>
      </Text>
      {!!subject && <Text style={[font.subhead, { color: theme.text }]}>{subject}</Text>}
      {isLong ? <Disclosure more="Show all of it">{words}</Disclosure> : !!text && words(true)}
    </View>
  );
}

const styles = StyleSheet.create({
  quote: { gap: 2, borderLeftWidth: 3, paddingLeft: space.md },
  caption: { textTransform: "uppercase" },
  bold: { fontWeight: "600" },
  plain: { fontWeight: "400" },
});
