import { Fragment } from "react";
import { ActivityIndicator, StyleSheet, Text } from "react-native";
import { useRpc } from "@/app-frame/use-rpc";
import { useSave } from "@/app-frame/use-save";
import type { JobDate } from "@/records/job-dates";
import { Divider } from "@/screen-kit/divider";
import { Icon } from "@/screen-kit/icon";
import { Row } from "@/screen-kit/row";
import { Section } from "@/screen-kit/section";
import { TapArea } from "@/screen-kit/tap-area";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { useNow } from "@/screen-kit/use-now";
import { DateTypeIcon } from "./date-type-icon";
import { typeFor, typesOf } from "./date-types";
import { dateSubtitle, dateTitle, offeredWords } from "./date-words";
import { openDate } from "./open-date";

interface JobDatesProps {
  jobId: string;
  canEdit: boolean;
}

/** The job's dates, to tick off and to open. */
export function JobDates({ jobId, canEdit }: JobDatesProps) {
  const { data } = useRpc("jobDates:list", { jobId });
  const now = useNow();
  const { muted } = useTheme();
  if (!data || (data.dates.length === 0 && !canEdit)) return null;
  const types = typesOf(data);
  return (
    <Section title="When">
      {data.dates.map((date, place) => (
        <Fragment key={date.id}>
          {place > 0 && <Divider />}
          <Row
            left={<DateTypeIcon type={typeFor(date, types)} />}
            title={dateTitle(date, now)}
            subtitle={dateSubtitle(date)}
            onPress={canEdit ? () => openDate(jobId, date) : undefined}
            right={data.ready ? <DoneTick jobId={jobId} date={date} /> : undefined}
          />
        </Fragment>
      ))}
      {data.dates.length === 0 && <Text style={[font.callout, styles.none, { color: muted }]}>No dates yet.</Text>}
      {canEdit && (
        <>
          <Divider />
          <Row title="Add a date" subtitle={offeredWords(types)} onPress={() => openDate(jobId)} />
        </>
      )}
    </Section>
  );
}

function DoneTick({ jobId, date: { id, name, done = false } }: { jobId: string; date: JobDate }) {
  const { success, faint } = useTheme();
  const { mutateAsync: setDone } = useSave("jobDates:setDone");
  const { run, busy } = useAction(() => setDone({ jobId, id, done: !done }));
  return (
    <TapArea
      accessibilityLabel={done ? `${name} is done. Tap to untick.` : `Tick ${name} done`}
      aria-busy={busy}
      hitSlop={10}
      onPress={run}
    >
      {busy ? (
        <ActivityIndicator size={TICK} color={faint} />
      ) : (
        <Icon name={done ? "checkmark-circle" : "ellipse-outline"} size={TICK} color={done ? success : faint} />
      )}
    </TapArea>
  );
}

const TICK = 24;

const styles = StyleSheet.create({
  none: { paddingHorizontal: space.lg, paddingVertical: space.md },
});
