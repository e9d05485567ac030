/*
 * Puts the sections of a job's overview in order and decides which of them a role gets to see.
 * Everything comes from the one `view`, split up here and passed down; some sections get just the
 * job's id. The items' sections depend on `onOpenItems`, which serves both as their way to that
 * tab and as the sign that the role has it.
 */
import { openScreen } from "@/app-frame/opening/open-screen";
import { useRole } from "@/app-frame/roles";
import { ArtworkCameInRow } from "@/artwork-files/artwork-suggestions/artwork-came-in-row";
import { JobUpTo } from "@/lines-and-steps/job-up-to/job-up-to";
import type { FieldSuggestion } from "@/records/job-suggestions";
import { moneyKeys } from "@/records/money-keys";
import { JobTodos } from "@/schedule-sites/todos/job-todos";
import { Button } from "@/screen-kit/button";
import { MoreDetails } from "@/screen-kit/more-details";
import { JobDates } from "../dates/job-dates";
import type { JobView } from "../job-view";
import { JobPeople } from "../people/job-people";
import { JOB_SHOWN_KEYS } from "./detail-rows";
import { JobDetails } from "./job-details";
import { Who } from "./who";

interface OverviewTabProps {
  view: JobView;
  /** By the key of the field that each would fill. */
  suggestions: ReadonlyMap<string, FieldSuggestion>;
  /** Missing for a role without the Items tab. */
  onOpenItems?: () => void;
}

/** The job at a glance. */
export function OverviewTab({ view, suggestions, onOpenItems }: OverviewTabProps) {
  const { job, detail, lines, parts, venue } = view;
  const { _id: jobId, name, attributes = {} } = job;
  const { field, lead, prices, runJobs } = useRole();
  // Keys that `MoreDetails` is told have been dealt with. The money keys join them just for a role
  // without prices, so that amounts among the attributes don't turn up in the general list.
  const shownElsewhere = [
    ...JOB_SHOWN_KEYS,
    ...view.dates.map(({ key }) => key),
    ...(prices ? [] : moneyKeys(attributes, detail.attributeDefs)),
  ];
  // The 3D button needs a venue as well as the role, since the screen is opened with the venue's
  // id. `MoreDetails` gets the job's id only from those who run jobs.
  return (
    <>
      {onOpenItems && field("status") && (
        <JobUpTo lines={lines} parts={parts} onOpenItems={onOpenItems} canAdd={runJobs} />
      )}
      {onOpenItems && <ArtworkCameInRow jobId={jobId} onPress={onOpenItems} />}
      <JobDetails view={view} suggestions={suggestions} />
      <Who job={job} customer={detail.parent} related={detail.related} />
      {lead && venue && (
        <Button
          label="See the setup in 3D and AR"
          icon="cube-outline"
          kind="soft"
          onPress={() => openScreen("/space", { jobId, venueId: venue._id, title: name })}
        />
      )}
      <JobPeople jobId={jobId} />
      <JobDates jobId={jobId} canEdit={runJobs} />
      <JobTodos jobId={jobId} jobName={name} />
      {lead && (
        <MoreDetails
          attributes={attributes}
          shown={shownElsewhere}
          defs={detail.attributeDefs}
          entityId={runJobs ? jobId : undefined}
        />
      )}
    </>
  );
}
