import type { UseQueryResult } from "@tanstack/react-query";
import { StyleSheet } from "react-native";
import { openJob } from "@/app-frame/opening/open-job";
import { useJobCode } from "@/app-frame/roles";
import type { PlaceJob } from "@/records/jobs";
import { AndMore, useCapped } from "@/screen-kit/lists/capped-rows";
import { LongRows } from "@/screen-kit/lists/long-rows";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { space } from "@/screen-kit/theme";
import { useNow } from "@/screen-kit/use-now";
import { keptDay } from "@/screen-kit/words";
import { joined } from "@/words/joined";

interface JobRowsProps {
  read: Pick<UseQueryResult<PlaceJob[]>, "data" | "isFetching" | "refetch">;
  /** Stands there when the place has no jobs. */
  empty: string;
}

/** The jobs at a place, as rows of the section around them. */
export function JobRows({ read: { data: jobs, isFetching, refetch }, empty }: JobRowsProps) {
  if (!jobs) {
    if (isFetching) return <Row title="Loading…" />;
    return <Row title="Couldn't load the jobs" subtitle="Tap to try again." onPress={refetch} />;
  }
  if (!jobs.length) return <Row title={empty} whole />;
  return <AllJobs jobs={jobs} />;
}

/** Years of work at one place are hundreds of jobs, so only the rows near the screen are drawn. */
function AllJobs({ jobs }: { jobs: PlaceJob[] }) {
  const { shown, extra, showAll } = useCapped(jobs, 30);
  return (
    <Rows>
      <LongRows data={shown} keyExtractor={({ _id }) => _id} renderItem={({ item }) => <PlaceJobRow job={item} />} />
      <AndMore count={extra} noun={{ one: "job", many: "jobs" }} onPress={showAll} style={styles.more} />
    </Rows>
  );
}

function PlaceJobRow({ job }: { job: PlaceJob }) {
  const codeOf = useJobCode();
  const { _id, name, customer, zone, when } = job;
  return (
    <Row
      title={joined([codeOf(job), name], " ")}
      subtitle={joined([customer, zone, keptDay(when, useNow())])}
      whole
      onPress={() => openJob(_id)}
    />
  );
}

const styles = StyleSheet.create({
  more: { paddingHorizontal: space.lg, paddingVertical: space.md },
});
