import { StyleSheet, Text, View } from "react-native";
import { openJob } from "@/app-frame/opening/open-job";
import type { JobCandidate } from "@/records/job-candidates";
import { Button } from "@/screen-kit/button";
import { Card } from "@/screen-kit/card";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { GlyphButton } from "@/screen-kit/glyph-button";
import { Icon } from "@/screen-kit/icon";
import { Meta } from "@/screen-kit/meta";
import { Pill } from "@/screen-kit/pill";
import { TapBox } from "@/screen-kit/tap-box";
import { TextAction } from "@/screen-kit/text-action";
import { font, space, useTheme } from "@/screen-kit/theme";
import { TickMark } from "@/screen-kit/tick-mark";
import { useAction } from "@/screen-kit/use-action";
import { useNow } from "@/screen-kit/use-now";
import { when } from "@/screen-kit/words";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";
import { fromWords, itemsWords, mergedWords, neededWords, sameJobWhy } from "./request-words";

interface RequestCardProps {
  candidate: JobCandidate;
  /** A link points at it. */
  focused?: boolean;
  /** Missing unless several are being picked. */
  picked?: boolean;
  onPick: () => void;
  onBringBack: () => unknown;
  onOpen: () => void;
  onMake: () => void;
  onNotAJob: () => unknown;
  onSameJob: (same: boolean) => unknown;
}

/** A request in the list, with what can be decided about it. */
export function RequestCard({ candidate, focused = false, picked, ...on }: RequestCardProps) {
  const theme = useTheme();
  const now = useNow();
  const choose = useChooser();
  // One decision at a time.
  const { run: decide, busy, given } = useAction((work: () => unknown, _isSameJob?: boolean) => work());
  const { status, title, neededSoon, visibility, reference, updatedAt, entityId, settled } = candidate;
  const isOpen = status === "open";
  const isPicking = picked !== undefined;
  const items = candidate.draft?.items ?? [];
  const needed = isOpen && neededSoon && neededWords(candidate, now);

  const open = () => {
    if (isPicking) on.onPick();
    else if (status === "converted" && entityId && !settled) openJob(entityId);
    else on.onOpen();
  };
  const offer = async () => {
    const options = [
      { key: "make", label: "Make it a job" },
      { key: "open", label: "See everything Zovri read" },
      { key: "no", label: "Not a job", destructive: true },
    ];
    const key = await choose({ title, options, search: false });
    if (key === "make") on.onMake();
    if (key === "open") on.onOpen();
    if (key === "no") await on.onNotAJob();
  };

  return (
    <Card style={[styles.card, (picked || focused) && { borderColor: theme.primary, borderWidth: 2 }]}>
      <TapBox
        accessibilityLabel={joined(
          [title, fromWords(candidate), needed && `Needed soon, ${needed}`, itemsWords(items)],
          ". ",
        )}
        {...(isPicking && { accessibilityRole: "checkbox", "aria-checked": picked })}
        onPress={open}
        onLongPress={isOpen && !isPicking ? () => decide(offer) : undefined}
        holdLabel="What is it?"
        style={styles.words}
      >
        {isOpen && (needed || visibility === "private") && (
          <View style={styles.line}>
            {needed && <Pill label={`Needed soon · ${needed}`} tone="warning" icon="hourglass-outline" whole />}
            {visibility === "private" && <Pill label="Only you see this" icon="lock-closed-outline" whole />}
          </View>
        )}
        <View style={styles.title}>
          {isPicking && <TickMark on={picked} />}
          <Text numberOfLines={2} style={[font.headline, styles.fills, { color: theme.text }]}>
            {title}
          </Text>
          <Text style={[font.footnote, { color: theme.muted }]}>{when(updatedAt, now)}</Text>
        </View>
        <Meta parts={[fromWords(candidate), reference]} lines={2} />
        <WhatFor candidate={candidate} />
      </TapBox>
      <SameJob candidate={candidate} answer={given?.[1]} onSameJob={(same) => decide(() => on.onSameJob(same), same)} />
      <Outcome candidate={candidate} />
      {status !== "converted" && !isPicking && (
        <View style={styles.line}>
          <Button label="Make it a job" size="sm" onPress={on.onMake} />
          {isOpen ? (
            <Button label="Not a job" kind="secondary" size="sm" onPress={() => decide(on.onNotAJob)} />
          ) : (
            <Button
              label="Back to Waiting"
              kind="secondary"
              size="sm"
              busy={busy}
              onPress={() => decide(on.onBringBack)}
            />
          )}
          <View style={styles.end}>
            <GlyphButton icon="arrow-forward" label="See everything Zovri read" onPress={on.onOpen} />
          </View>
        </View>
      )}
    </Card>
  );
}

/** The pieces asked for, or what the e-mail is about. */
function WhatFor({ candidate: { draft, summary } }: { candidate: JobCandidate }) {
  const { text } = useTheme();
  const items = draft?.items ?? [];
  if (!items.length && !summary) return null;
  return (
    <Text numberOfLines={2} style={[font.subhead, { color: text }]}>
      {items.length > 0 && <Text style={styles.bold}>{counted(items.length, "piece")}: </Text>}
      {items.length > 0 ? itemsWords(items) : summary}
    </Text>
  );
}

interface SameJobProps {
  candidate: JobCandidate;
  /** The one that is being saved. */
  answer?: boolean;
  onSameJob: (same: boolean) => void;
}

/** The job that the server takes it for. */
function SameJob({ candidate: { status, sameJob }, answer, onSameJob }: SameJobProps) {
  const { text } = useTheme();
  if (status !== "open" || !sameJob) return null;
  return (
    <View>
      <Text numberOfLines={3} style={[font.subhead, { color: text }]}>
        Same job as <Text style={styles.bold}>{sameJob.job ?? "another"}</Text>? {sameJobWhy(sameJob.why)}
      </Text>
      <View style={styles.answers}>
        <TextAction label="Yes, close this" busy={answer === true} onPress={() => onSameJob(true)} />
        <TextAction
          label="No"
          accessibilityLabel="No, it's new"
          busy={answer === false}
          onPress={() => onSameJob(false)}
        />
      </View>
    </View>
  );
}

/** What became of one that waits no more. */
function Outcome({ candidate }: { candidate: JobCandidate }) {
  const theme = useTheme();
  const { status, settled } = candidate;
  if (status === "open") return null;
  if (status === "dismissed") return <Meta parts={[setAsideWords(candidate)]} lines={2} />;
  return (
    <View style={styles.made}>
      <Icon name="checkmark-circle" size={18} color={theme.success} />
      <Text style={[font.subhead, styles.fills, { color: theme.text }]}>
        {settled ? `Made into ${settled.job} by hand` : "Made into a job"}
      </Text>
    </View>
  );
}

function setAsideWords(request: JobCandidate): string {
  const { dismissedReason } = request;
  return mergedWords(request) ?? (dismissedReason ? `Set aside: ${dismissedReason}` : "Set aside as not a job.");
}

const styles = StyleSheet.create({
  card: { gap: space.md },
  words: { gap: 6 },
  line: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: space.sm },
  title: { flexDirection: "row", gap: space.sm },
  fills: { flex: 1 },
  bold: { fontWeight: "700" },
  answers: { flexDirection: "row", flexWrap: "wrap", columnGap: space.xl, rowGap: space.md, paddingTop: space.md },
  end: { marginLeft: "auto" },
  made: { flexDirection: "row", gap: 6 },
});
