import type { UseQueryResult } from "@tanstack/react-query";
import { useJobCode } from "@/app-frame/roles";
import { openJob } from "@/job-page/open-job";
import type { PlaceJob } from "@/records/jobs";
import { CappedRows } from "@/screen-kit/capped-rows";
import { Row } from "@/screen-kit/row";
import { useNow } from "@/screen-kit/use-now";
import { day } from "@/screen-kit/words";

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
  return (
    <CappedRows
      list={jobs}
      max={30}
      noun={{ one: "job", many: "jobs" }}
      rowKey={({ _id }) => _id}
      render={(job) => <PlaceJobRow job={job} />}
    />
  );
}

function PlaceJobRow({ job }: { job: PlaceJob }) {
  const codeOf = useJobCode();
  const { _id, name, customer, zone, when } = job;
  return (
    <Row
      title={[codeOf(job), name].filter(Boolean).join(" ")}
      subtitle={[customer, zone, day(when, useNow())].filter(Boolean).join(" · ")}
      whole
      onPress={() => openJob(_id)}
    />
  );
}
