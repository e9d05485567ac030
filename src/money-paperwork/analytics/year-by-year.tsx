/*
 * Lists what each year came to, in calendar years or in years from July to June, and opens a year
 * when its row is tapped. The kind of year is the only state; the totals are worked out again from
 * the report's months on every render. A year total carries its own first and last day, so it can
 * be passed to onOpen as it is.
 */
import { useState } from "react";
import type { AnalyticsReport, Span } from "@/records/analytics";
import { SegmentedControl } from "@/screen-kit/choosing/segmented-control";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { money } from "@/screen-kit/words";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";
import { changeWords } from "./changes";
import { type YearKind, type YearTotal, yearsOf } from "./years";

/**
 * The keys go to yearsOf as the kind, so they must be values of YearKind.
 */
const KINDS = [
  { key: "calendar", label: "Calendar years" },
  { key: "financial", label: "July to June" },
] as const;

/**
 * A partial year is set against the same months a year earlier, as nine months against twelve
 * would look like a drop. A full year is set against the next one in the list, which is older
 * because the newest comes first. The last in the list has none, so undefined is passed on.
 */
function yearWords({ jobs, invoiced, partial, sameMonthsBefore }: YearTotal, older?: YearTotal): string {
  const change = changeWords(invoiced, partial ? sameMonthsBefore : older?.invoiced);
  return joined([counted(jobs, "job"), change]);
}

interface YearByYearProps {
  report: AnalyticsReport;
  onOpen: (span: Span) => void;
}

export function YearByYear({ report, onOpen }: YearByYearProps) {
  const [kind, setKind] = useState<YearKind>("calendar");
  const years = yearsOf(report.months, kind, report.today);
  return (
    <Section
      title="Year by year"
      note="A year still under way is set beside the same months of the year before. Tap a year to look at it."
      plain
    >
      <SegmentedControl options={KINDS} value={kind} onChange={setKind} />
      {years.length > 0 && (
        <Section>
          <Rows>
            {years.map((year, index) => (
              <Row
                key={year.label}
                title={year.partial ? `${year.label} so far` : year.label}
                subtitle={yearWords(year, years[index + 1])}
                detail={money(year.invoiced)}
                onPress={() => onOpen(year)}
              />
            ))}
          </Rows>
        </Section>
      )}
    </Section>
  );
}
