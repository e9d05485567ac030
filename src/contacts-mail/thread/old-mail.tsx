/*
 * Tells how many e-mails of a conversation were left unsorted for their age, and has them read at
 * a press. One press may not get through them all, so the answer to the save says how many were
 * read and how many are left.
 */
import { StyleSheet, Text, View } from "react-native";
import { save } from "@/app-frame/saving/save";
import { showAlert } from "@/platform/alert";
import { Button } from "@/screen-kit/button";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";

/** Offers to have e-mails read that were too old to be sorted. */
export function OldMail({ threadId, count }: { threadId: string; count: number }) {
  const { muted } = useTheme();
  const { run, busy } = useAction(async () => {
    const { read, left } = await save("inbox:readThreadNow", { threadId });
    // Nothing is said when none are left. With read 1 and left 4 it says "read one email" and "4
    // more to go".
    if (left > 0)
      showAlert(
        `Zovri read ${read === 1 ? "one email" : `${read} emails`}`,
        `${left} more to go. Press Have Zovri read it again for the rest.`,
      );
  });
  // Both parts have to agree with the count: 3 gives "3 of these emails are" and "them".
  const [which, them] = count === 1 ? ["This email is", "it"] : [`${count} of these emails are`, "them"];
  return (
    <View style={styles.block}>
      <Text style={[font.subhead, { color: muted }]}>
        {`${which} older than 30 days, so Zovri hasn't sorted ${them}.`}
      </Text>
      <Button label="Have Zovri read it" icon="sparkles-outline" kind="plain" size="sm" busy={busy} onPress={run} />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: "flex-start", gap: space.xs },
});
