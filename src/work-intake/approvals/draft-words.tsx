/*
 * Shows the text of a draft in a field, under whom it goes to. It keeps no copy: every change goes
 * to `onChange`, and the field shows the `words` that come back, so a parent that doesn't pass
 * them on would undo the typing. The draft's own `body` stays at hand for comparing and for
 * putting back.
 */
import { StyleSheet, Text, View } from "react-native";
import { Field } from "@/screen-kit/field";
import { TextAction } from "@/screen-kit/text-action";
import { font, space, useTheme } from "@/screen-kit/theme";
import type { Draft } from "./approval-words";
import { PaperworkFacts, Recipients } from "./draft-facts";

interface DraftWordsProps {
  draft: Draft;
  words: string;
  editable: boolean;
  onChange: (words: string) => void;
}

/** The words of a drafted message, with whom they go to. They can be changed before they go. */
export function DraftWords({ draft, words, editable, onChange }: DraftWordsProps) {
  const { muted, text } = useTheme();
  const { body = "", subject, isPaperwork, isEmail, payload } = draft;
  // Compared afresh on each render, so typing the original text again counts as unchanged and
  // brings the hint back. Putting it back sends `body`, for which the card stores no words at all.
  const isChanged = words !== body;
  return (
    <>
      <Text style={[font.footnote, styles.caption, { color: muted }]}>{captionOf(draft)}</Text>
      {isPaperwork && <PaperworkFacts draft={draft} />}
      <View style={styles.block}>
        {!isPaperwork && <Recipients draft={draft} />}
        {!!subject && <Text style={[font.callout, styles.subject, { color: text }]}>{subject}</Text>}
        <Field
          accessibilityLabel={`${isEmail ? "Your reply" : "What it says"}, to change before it goes`}
          hint={isChanged ? undefined : "Tap the words to change them before it goes."}
          multiline
          editable={editable}
          value={words}
          onChangeText={onChange}
          style={styles.box}
        />
        {isChanged && <TextAction label="Put back what Zovri wrote" onPress={() => onChange(body)} />}
        {isPaperwork && !!payload.then && <Text style={[font.footnote, { color: muted }]}>{payload.then}</Text>}
      </View>
    </>
  );
}

function captionOf({ isPaperwork, isEmail, answered }: Draft): string {
  // Paperwork counts as email too, so this line sets apart only the other kinds. Paperwork is a
  // reply once an answered message is known, which can change the caption when the thread arrives.
  if (!isEmail) return "What it says";
  return isPaperwork && !answered ? "Your email" : "Your reply";
}

const styles = StyleSheet.create({
  block: { gap: space.sm, paddingHorizontal: space.lg },
  caption: { fontWeight: "600", paddingHorizontal: space.lg },
  subject: { fontWeight: "600" },
  box: { minHeight: 140 },
});
