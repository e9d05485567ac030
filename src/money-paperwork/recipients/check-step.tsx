/*
 * Lays out a finished e-mail for a last look and reports whether to send it or go back. The
 * request is shown as labelled facts, then the body with its attachment, then whatever
 * `warningsFor` finds in it. Nothing can be edited here, and the caller owns the state: `onSend`
 * and `onBack` pass the choice on, and `sending` comes back to hold the buttons.
 */
import { StyleSheet, Text, View } from "react-native";
import type { ReplyTarget } from "@/records/paper-mail";
import { Button } from "@/screen-kit/button";
import { Callout } from "@/screen-kit/callout";
import { Sheet } from "@/screen-kit/sheet";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { mailDay, personWords, type SendRequest, warningsFor } from "./recipient-entries";

interface CheckStepProps {
  title: string;
  request: SendRequest;
  from: string;
  target?: ReplyTarget;
  attachment?: string;
  /**
   * Goes right before "addresses" in a warning, so it has to be possessive, as "Acrylics'" is.
   */
  knownAs?: string;
  sending: boolean;
  /** It was sent off before, and may have gone though no answer came. */
  isTried: boolean;
  onBack: () => void;
  onSend: () => void;
}

/** The e-mail once more, whole, before it goes. */
export function CheckStep({
  title,
  request,
  from,
  target,
  attachment,
  knownAs,
  sending,
  isTried,
  onBack,
  onSend,
}: CheckStepProps) {
  const theme = useTheme();
  const { to, cc, team, subject, body } = request;
  const words = (people: SendRequest["to"]) => people.map(personWords).join(", ");
  const day = mailDay(target?.at);
  // With a sender and a day this reads "Ann's email of 5 Mar", with neither "Their email"; without
  // a `target` it is undefined.
  const answering = target && `${target.from ? `${target.from}'s email` : "Their email"}${day ? ` of ${day}` : ""}`;
  // Drawn in this order, and an empty fact loses its line: "Copied" goes when `cc` and `team` are
  // both empty, "Answering" when there is no `target`.
  const facts = { To: words(to), Copied: words([...cc, ...team]), From: from, Answering: answering, Subject: subject };
  // Closing the sheet does the same as "Back".
  return (
    <Sheet
      title={`${title}?`}
      subtitle={`Check it once more.${isTried ? "" : " Nothing has gone yet."}`}
      busy={sending}
      onClose={onBack}
      footer={
        <>
          <Button label="Back" kind="secondary" disabled={sending} onPress={onBack} />
          <Button label={sending ? "Sending…" : "Send"} busy={sending} onPress={onSend} />
        </>
      }
    >
      {Object.entries(facts).map(
        ([name, fact]) =>
          fact && (
            <View key={name}>
              <Text style={[font.footnote, { color: theme.muted }]}>{name}</Text>
              <Text style={[font.callout, { color: theme.text }]}>{fact}</Text>
            </View>
          ),
      )}
      <View style={[styles.mail, { backgroundColor: theme.card, borderColor: theme.border }]}>
        <Text style={[font.callout, { color: theme.text }]}>{body}</Text>
        {attachment && <Text style={[font.footnote, { color: theme.muted }]}>{attachment}</Text>}
      </View>
      {warningsFor(request, knownAs).map((warning) => (
        <Callout key={warning} tone="warning" icon="alert-circle-outline">
          {warning}
        </Callout>
      ))}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  mail: { gap: space.md, padding: space.md, borderWidth: StyleSheet.hairlineWidth, borderRadius: radius.md },
});
