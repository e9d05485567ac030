import { parseISO } from "date-fns/parseISO";
import { openJob } from "@/app-frame/opening/open-job";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { useJobCode } from "@/app-frame/roles";
import type { HomeJobEntry } from "@/records/home-reports";
import { jobStage } from "@/records/status-words";
import { useNow } from "@/screen-kit/use-now";
import { day as dayLabel } from "@/screen-kit/words";
import { joined } from "@/words/joined";
import { openBarScreen } from "./open-bar-screen";
import { PillRow } from "./pill-row";
import { WidgetCard } from "./widget-card";
import { WidgetRows } from "./widget-rows";
import { Quiet, WidgetRead } from "./widget-states";

const open = () => openBarScreen("calendar");

/** The jobs that are due in the next week, day by day. */
export function UpcomingWidget() {
  const read = useRpc("reports:homeManagement");
  const now = useNow();
  return (
    <WidgetCard widget="upcoming" onOpen={open}>
      <WidgetRead read={read}>
        {({ days = [] }) => {
          const full = days.filter(({ jobs }) => jobs?.length);
          if (!full.length) return <Quiet words="Nothing due in the next week." />;
          return full.map(({ day, jobs }) => (
            <WidgetRows
              key={day}
              title={dayLabel(parseISO(day), now)}
              list={jobs}
              max={6}
              render={(job) => <JobRow key={job._id} job={job} />}
              onMore={open}
            />
          ));
        }}
      </WidgetRead>
    </WidgetCard>
  );
}

function JobRow({ job }: { job: HomeJobEntry }) {
  const { _id, name, customer, stage } = job;
  const codeOf = useJobCode();
  return (
    <PillRow
      title={name}
      subtitle={joined([codeOf(job), customer])}
      pill={jobStage(stage) ?? (stage ? { label: stage } : undefined)}
      onPress={() => openJob(_id)}
    />
  );
}
