import { StyleSheet, Text } from "react-native";
import type { QuoteChange } from "@/records/quotes";
import { Callout } from "@/screen-kit/callout";
import { useCapped } from "@/screen-kit/lists/capped-rows";
import { TextAction } from "@/screen-kit/text-action";
import { font, useTheme } from "@/screen-kit/theme";
import type { QuoteStanding } from "../papers/quote-standing";

const MOST = 6;

interface QuoteChangedProps {
  changes: QuoteChange[];
  /** "Q1042 went". */
  since: string;
  /** What sending it does now. */
  next: string;
}

/** What has changed on a job since its quote. */
export function QuoteChanged({ changes, since, next }: QuoteChangedProps) {
  const theme = useTheme();
  const { shown, extra, showAll } = useCapped(changes, changes.length > MOST ? MOST - 1 : MOST);
  if (!changes.length) return null;
  return (
    <Callout
      tone="warning"
      title={`Changed since ${since}`}
      actions={extra > 0 && <TextAction label={`Show ${extra} more`} onPress={showAll} />}
    >
      {shown.map(({ text }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two lines can have changed in the same words
        <Text key={index} style={[font.subhead, { color: theme.text }]}>{`• ${text}`}</Text>
      ))}
      <Text style={[font.subhead, styles.next, { color: theme.muted }]}>{next}</Text>
    </Callout>
  );
}

/** The words around the changes; nothing where the customer has no quote that they would change. */
export function changedWords({ latest, draft, changed }: QuoteStanding) {
  if (!changed || !latest) return undefined;
  if (draft) return { since: `${draft.reference} was made`, next: "Sending it sends the quote as the job is now." };
  if (latest.status !== "sent") return undefined;
  return { since: `${latest.reference} went`, next: "Send it again to send the new figures." };
}

const styles = StyleSheet.create({ next: { marginTop: 4 } });
