/*
 * Lists jobs under headings for their dates. The cards are turned into one flat run of rows, each
 * heading followed by its jobs, and the list draws either a heading or a card for a row. The same
 * `today` goes into the grouping and into the rows, which keeps a heading in step with the words
 * beneath it.
 */
import type { FlashListRef } from "@shopify/flash-list";
import type { Ref } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useJobCode, useRole } from "@/app-frame/roles";
import { hideKeyboardOnDrag } from "@/platform/keyboard-on-drag";
import type { JobCard } from "@/records/jobs";
import { List } from "@/screen-kit/lists/list";
import { type Refetch, useRefresh } from "@/screen-kit/page/use-refresh";
import { Empty } from "@/screen-kit/screen-states";
import { font, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { useToday } from "@/screen-kit/use-now";
import { type BucketHeading, inBuckets } from "./date-buckets";
import { JobCardRow } from "./job-card-row";
import { isStage } from "./scope";

/**
 * Both kinds share one array, so they need keys that differ: a heading goes by its bucket's key,
 * of which there is one per list, and a card by the job's id.
 */
export type JobCardsRow = BucketHeading | JobCard;

/**
 * Tells the two apart by the mere presence of `bucket`, so a JobCard must never get a field of
 * that name.
 */
const isHeading = (row: JobCardsRow): row is BucketHeading => "bucket" in row;

interface JobCardsProps {
  /**
   * Needn't be sorted: inBuckets files and orders them. The order given here matters just between
   * jobs equal in both date and last activity.
   */
  cards: JobCard[];
  scope: string;
  /** Whether the user may see what jobs are worth. */
  prices: boolean;
  /**
   * Changes nothing but the words shown when there are no cards.
   */
  searching: boolean;
  refetch: Refetch;
  ref: Ref<FlashListRef<JobCardsRow>>;
}

/** The cards under the headings of their dates. */
export function JobCards({ cards, scope, prices, searching, refetch, ref }: JobCardsProps) {
  // When this moves on to a new day, the render that follows files the jobs afresh, so one that
  // stood under Tomorrow comes under Today.
  const today = useToday();
  const codeOf = useJobCode();
  const refresh = useRefresh({ refetch });

  // In a list of a single stage the pill would repeat itself on each row, so the rows leave it out
  // unless the job is on hold.
  const sameStage = isStage(scope);
  return (
    <List
      ref={ref}
      data={inBuckets(cards, today)}
      keyExtractor={(row) => (isHeading(row) ? row.bucket.key : row._id)}
      isHeading={isHeading}
      reuseRows
      renderItem={({ item }) =>
        isHeading(item) ? (
          <Heading {...item} />
        ) : (
          <JobCardRow card={item} code={codeOf(item)} today={today} prices={prices} sameStage={sameStage} />
        )
      }
      {...hideKeyboardOnDrag}
      empty={cards.length ? undefined : <NoJobs searching={searching} />}
      {...refresh}
    />
  );
}

/**
 * Only the late bucket colours its title. The tone of a bucket is used for the words on its cards
 * instead, so Today has a plain heading although its tone is "warning".
 */
function Heading({ bucket, count }: BucketHeading) {
  const theme = useTheme();
  return (
    <View style={[styles.heading, { backgroundColor: theme.bg }]}>
      <Text
        accessibilityRole="header"
        style={[font.subhead, styles.title, { color: bucket.key === "late" ? theme.danger : theme.text }]}
      >
        {bucket.title}
      </Text>
      <Text style={[font.footnote, equalDigits, { color: theme.muted }]}>{count}</Text>
    </View>
  );
}

function NoJobs({ searching }: { searching: boolean }) {
  // Read before the early return, as hooks have to run in the same order on every render and
  // `searching` can change between two of them.
  const { runJobs } = useRole();
  // Comes first because a search without hits doesn't mean that there are no jobs, so the hint to
  // start one would mislead.
  if (searching)
    return (
      <Empty
        icon="folder-open-outline"
        title="No jobs match that"
        body="Try a job number, or part of the customer's name."
      />
    );
  // The + is there for those who run jobs alone.
  const body = runJobs ? "Tap + to start a new job." : undefined;
  return <Empty icon="folder-open-outline" title="No jobs here" body={body} />;
}

const styles = StyleSheet.create({
  heading: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.sm,
    paddingHorizontal: space.lg,
    paddingTop: space.md,
    paddingBottom: space.sm,
  },
  title: { fontWeight: "700" },
});
