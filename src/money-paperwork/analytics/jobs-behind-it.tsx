import { openJob } from "@/app-frame/opening/open-job";
import type { AnalyticsReport } from "@/records/analytics";
import { dayAs } from "@/screen-kit/days/day-words";
import { CappedRows } from "@/screen-kit/lists/capped-rows";
import { Row } from "@/screen-kit/row";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { money } from "@/screen-kit/words";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";

/** The jobs that were invoiced in the span. */
export const JobsBehindIt = ({ jobs: { count, rows } }: Pick<AnalyticsReport, "jobs">) => (
  <Section title="The jobs behind it" note={`${counted(count, "job")} invoiced, biggest first.`}>
    {rows.length ? (
      <CappedRows
        list={rows}
        max={10}
        rowKey={({ id }) => id}
        noun={{ one: "job", many: "jobs" }}
        render={({ id, name, reference, customer, day, value }) => (
          <Row
            title={name}
            subtitle={joined([reference, customer])}
            meta={`Invoiced ${dayAs(day, "d MMM yyyy")}`}
            detail={money(value)}
            onPress={() => openJob(id)}
          />
        )}
      />
    ) : (
      <Empty icon="briefcase-outline" title="No jobs invoiced in these days" />
    )}
  </Section>
);
