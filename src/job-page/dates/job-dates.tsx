/*
 * Lists a job's dates with a tick for each, and lets those who may edit open a date or add one.
 * JobDates reads jobDates:list and gives each date to a DoneTick, which has tickOff send the
 * opposite of the present state. No tick is kept locally: what is shown comes from the read, so it
 * turns only when the list brings the new value.
 */
import { StyleSheet, Text } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { JobDate } from "@/records/job-dates";
import { AddRow } from "@/screen-kit/add-row";
import { Announced } from "@/screen-kit/announced";
import { DateTypeIcon } from "@/screen-kit/jobs/date-type-icon";
import { typeFor, typesOf } from "@/screen-kit/jobs/date-types";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { TapArea } from "@/screen-kit/tap-area";
import { font, space, useTheme } from "@/screen-kit/theme";
import { TickMark } from "@/screen-kit/tick-mark";
import { useAction } from "@/screen-kit/use-action";
import { useNow } from "@/screen-kit/use-now";
import { dateSubtitle, dateTitle, offeredWords } from "./date-words";
import { openDate } from "./open-date";

interface JobDatesProps {
  jobId: string;
  /**
   * Decides on opening and adding only. The ticks go by data.ready, so the crew can use them as
   * well.
   */
  canEdit: boolean;
}

/** The job's dates, to tick off and to open. */
export function JobDates({ jobId, canEdit }: JobDatesProps) {
  const { data } = useRpc("jobDates:list", { jobId });
  // Stands above the early return with the other hooks, as React needs the same hooks in the same
  // order at each render.
  usePushesOn(!!data);
  const now = useNow();
  const { muted } = useTheme();
  // An empty list is worth showing only to somebody who can add to it.
  if (!data || (data.dates.length === 0 && !canEdit)) return null;
  const types = typesOf(data);
  return (
    <Section title="When">
      <Rows>
        {data.dates.map((date) => (
          <Row
            key={date.id}
            left={<DateTypeIcon type={typeFor(date, types)} />}
            title={dateTitle(date, now)}
            subtitle={dateSubtitle(date)}
            // The crew can't open it to read on.
            whole
            onPress={canEdit ? () => openDate(jobId, date) : undefined}
            right={data.ready ? <DoneTick jobId={jobId} date={date} /> : undefined}
          />
        ))}
        {data.dates.length === 0 && <Text style={[font.callout, styles.none, { color: muted }]}>No dates yet.</Text>}
        {canEdit && <AddRow title="Add a date" subtitle={offeredWords(types)} onPress={() => openDate(jobId)} />}
      </Rows>
    </Section>
  );
}

/**
 * A date may come without done, which counts as not done, so the first tap sends true.
 */
function DoneTick({ jobId, date: { id, name, done = false } }: { jobId: string; date: JobDate }) {
  const { success, faint } = useTheme();
  // While a tick is being saved, busy blocks further taps, which would send the same state again.
  const { run, busy } = useAction(() => tickOff(jobId, id, !done));
  return (
    <Announced from={String(done)}>
      <TapArea
        accessibilityLabel={done ? `${name} is done. Tap to untick.` : `Tick ${name} done`}
        aria-busy={busy}
        disabled={busy}
        hitSlop={10}
        onPress={run}
        style={busy && styles.busy}
      >
        <TickMark on={done} size={24} color={done ? success : faint} />
      </TapArea>
    </Announced>
  );
}

/**
 * Sends the state that is wanted and not just a flip, so that a later read can tell whether it was
 * reached. The !! makes a missing done count as false: after unticking, a date without the field
 * is as good as one with false.
 */
async function tickOff(jobId: string, id: string, done: boolean): Promise<void> {
  await save("jobDates:setDone", { jobId, id, done }).catch(
    didItLand("jobDates:list", { jobId }, ({ dates }) => !!dates.find((date) => date.id === id)?.done === done),
  );
}

const styles = StyleSheet.create({
  busy: { opacity: 0.4 },
  none: { paddingHorizontal: space.lg, paddingVertical: space.md },
});
