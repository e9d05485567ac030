/*
 * Shows one proposed change to a script: its steps, when it would run if that differs, and what
 * changes in the program, closed by buttons or by a word on how it ended. The diff sets the code
 * that the change was written for against the proposed code; the script as it is now serves to
 * tell whether the proposal is out of date and whether the timing differs. Pressing a button saves
 * nothing here: it calls `onDecide`, and the owner passes back `busy` and the message's status.
 */
import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import type { Script, ScriptChatMessage, ScriptProposal } from "@/records/scripts";
import { Button } from "@/screen-kit/button";
import { TextAction } from "@/screen-kit/text-action";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { joined } from "@/words/joined";
import { monospaced } from "../program-text";
import { type DiffLine, diffHunks, diffWords, GAP, lineDiff } from "./line-diff";

interface ProposalProps {
  message: ScriptChatMessage;
  proposal: ScriptProposal;
  current: Pick<Script, "whenWords" | "code">;
  /** A decision is under way. */
  busy: boolean;
  /**
   * True approves, false turns down.
   */
  onDecide: (approve: boolean) => void;
}

/** A change that the assistant has written, to approve or turn down. */
export function Proposal({ message, proposal, current, busy, onDecide }: ProposalProps) {
  const theme = useTheme();
  const [shown, setShown] = useState(false);
  const { baseCode = "", status } = message;
  const { code = "", whenWords, does = [] } = proposal;
  const isOpen = status === "proposed";
  // Asked only while the proposal is open: once it is approved, the script's code is the new one
  // and would differ from the base. Trimming lets "a" and "a" with a line break after it count as
  // equal. A stale proposal shows neither button.
  const isStale = isOpen && baseCode.trim() !== (current.code ?? "").trim();
  // Worked out even while the change is hidden, since the label that opens it counts the lines.
  // Label and view share this one result, so they can't disagree.
  const diff = lineDiff(baseCode, code);
  const text = [font.subhead, { color: theme.text }];
  return (
    <View style={[styles.box, { borderColor: isOpen ? theme.primary : theme.border, backgroundColor: theme.card }]}>
      {isOpen && !!whenWords && whenWords !== current.whenWords && (
        <Text style={text}>{`Runs: ${joined([current.whenWords, whenWords], " → ")}`}</Text>
      )}
      {does.map((step, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the steps of a proposal never change
        <Text key={index} style={text}>{`${index + 1}. ${step}`}</Text>
      ))}
      <TextAction
        label={`${shown ? "Hide" : "Show"} the change to the program · ${diffWords(diff)}`}
        onPress={() => setShown(!shown)}
      />
      {shown && <Diff diff={diff} />}
      {isStale ? (
        <Text style={[font.subhead, { color: theme.warning }]}>
          The script has changed since this was written. Ask again to have it written for the script as it is now.
        </Text>
      ) : isOpen ? (
        <View style={styles.buttons}>
          <Button label="Approve" icon="checkmark" size="sm" busy={busy} onPress={() => onDecide(true)} />
          <Button label="Not this" kind="plain" size="sm" disabled={busy} onPress={() => onDecide(false)} />
        </View>
      ) : (
        <Text style={[font.subhead, { color: status === "approved" ? theme.success : theme.muted }]}>
          {DECIDED[status ?? ""] ?? "A later change went in first"}
        </Text>
      )}
    </View>
  );
}

/**
 * A status that isn't listed here, or none at all, reads "A later change went in first", so a new
 * status needs its own entry.
 */
const DECIDED: Record<string, string | undefined> = { approved: "Approved: this is in", declined: "Put aside" };

/**
 * Typed by kind, so a new kind of line won't compile without a sign. The blank for `same` keeps
 * its text in the same column as the others.
 */
const SIGNS: Record<DiffLine["kind"], string> = { new: "+", gone: "−", same: " " };

function Diff({ diff }: { diff: readonly DiffLine[] }) {
  const theme = useTheme();
  const colours = {
    new: { color: theme.success, backgroundColor: theme.successSoft },
    gone: { color: theme.danger, backgroundColor: theme.dangerSoft },
    same: { color: theme.muted },
  };
  return (
    <View style={[styles.diff, { borderColor: theme.border }]}>
      {diffHunks(diff).map((line, index) =>
        line === GAP ? (
          // biome-ignore lint/suspicious/noArrayIndexKey: a gap has nothing else to go by
          <Text key={index} style={[styles.line, { color: theme.faint }]}>
            ⋯
          </Text>
        ) : (
          <Text key={`${line.kind} ${line.line}`} style={[styles.line, colours[line.kind]]}>
            {`${SIGNS[line.kind]} ${line.text}`}
          </Text>
        ),
      )}
    </View>
  );
}

/**
 * `overflow` clips the coloured lines to the rounded corners of `diff`.
 */
const styles = StyleSheet.create({
  box: { gap: space.sm, padding: space.md, borderWidth: 1, borderRadius: radius.md },
  buttons: { flexDirection: "row", gap: space.sm },
  diff: {
    paddingVertical: space.xs,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.sm,
    overflow: "hidden",
  },
  line: { ...monospaced, paddingHorizontal: space.sm },
});
