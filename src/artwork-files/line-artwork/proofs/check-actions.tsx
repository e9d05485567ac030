import { StyleSheet, Text } from "react-native";
import { useRole } from "@/app-frame/roles";
import type { FileCheck } from "@/records/line-files";
import { Button } from "@/screen-kit/button";
import { Callout } from "@/screen-kit/callout";
import { font, useTheme } from "@/screen-kit/theme";
import type { LineArtworkView } from "../use-line-artwork";
import { type CheckAnswer, shortLabel, useAnswerCheck } from "./file-check";

/** The server's doubt about where a file belongs, and the answers to it. */
export function CheckActions({ check, view }: { check: FileCheck; view: LineArtworkView }) {
  const { fileId, words, suggestedId, sameFileThere } = check;
  const { items, actions } = view;
  const theme = useTheme();
  const { addFiles } = useRole();
  const answerCheck = useAnswerCheck(items);
  const there = shortLabel(check);
  const busy = actions.busy.includes(fileId);
  const answer = (given: CheckAnswer) => () => actions.run(fileId, () => answerCheck(check, given));
  const move = suggestedId ? `Move to ${there ?? "that line"}` : "Move to a line";
  return (
    <Callout
      tone="warning"
      actions={
        addFiles && (
          <>
            <Button
              size="sm"
              label={suggestedId && sameFileThere ? "Take it off here" : move}
              busy={busy}
              onPress={answer("move")}
            />
            <Button size="sm" kind="secondary" label="Another part" disabled={busy} onPress={answer("keep_part")} />
            <Button size="sm" kind="secondary" label="Keep here" disabled={busy} onPress={answer("keep")} />
            {suggestedId && (
              <Button size="sm" kind="plain" label="Another line" disabled={busy} onPress={answer("another line")} />
            )}
          </>
        )
      }
    >
      <Text style={[font.subhead, { color: theme.text }]}>
        <Text style={[styles.lead, { color: theme.warning }]}>
          {there ? `Might belong to ${there}. ` : "Check where this goes. "}
        </Text>
        {words}
      </Text>
    </Callout>
  );
}

const styles = StyleSheet.create({
  lead: { fontWeight: "700" },
});
