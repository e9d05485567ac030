import { Children, type ReactElement } from "react";
import { StyleSheet, Text, View } from "react-native";
import { openJob } from "@/app-frame/opening/open-job";
import { useJobCode } from "@/app-frame/roles";
import type { HomeLine } from "@/records/home-reports";
import { phaseOf } from "@/records/status-words";
import { AndMore, useCapped } from "@/screen-kit/lists/capped-rows";
import { Rows } from "@/screen-kit/rows";
import { font, space, useTheme } from "@/screen-kit/theme";
import { joined } from "@/words/joined";
import { PillRow } from "./pill-row";
import { LONG_PRESS, useHandOver } from "./widget-fit";

interface WidgetRowsProps<Item> {
  /** Stands above the rows, in capitals. */
  title?: string;
  list: readonly Item[];
  max: number;
  render: (item: Item) => ReactElement;
  /** Opens the rest; without it, the rest shows in place. */
  onMore?: () => void;
}

/** The first rows of a list. */
export function WidgetRows<Item>({ title, list, max, render, onMore }: WidgetRowsProps<Item>) {
  const { muted } = useTheme();
  const handOver = useHandOver();
  const { shown, extra, showAll } = useCapped(list, max);
  return (
    <View>
      {!!title && (
        <Text accessibilityRole="header" style={[font.caption, styles.title, { color: muted }]}>
          {title.toUpperCase()}
        </Text>
      )}
      <Rows>
        {Children.toArray(shown.map(render))}
        {extra > 0 && (
          <AndMore
            count={extra}
            onPress={onMore ?? showAll}
            delayLongPress={LONG_PRESS}
            {...handOver}
            style={styles.more}
          />
        )}
      </Rows>
    </View>
  );
}

interface LineRowsProps {
  title: string;
  lines: readonly HomeLine[];
  onMore?: () => void;
}

/** Lines of jobs under a heading; nothing where there are none. */
export const LineRows = ({ title, lines, onMore }: LineRowsProps) =>
  lines.length > 0 && (
    <WidgetRows title={title} list={lines} max={5} render={(line) => <LineRow item={line} />} onMore={onMore} />
  );

/** It opens its job. */
function LineRow({ item }: { item: HomeLine }) {
  const { name, phase, stage, job } = item;
  const codeOf = useJobCode();
  return (
    <PillRow
      title={name}
      subtitle={joined([codeOf(job), job.name, job.customer])}
      pill={phase || stage ? phaseOf(item) : undefined}
      onPress={() => openJob(job._id)}
    />
  );
}

const styles = StyleSheet.create({
  title: { paddingHorizontal: space.lg, paddingTop: space.sm, fontWeight: "700", letterSpacing: 0.4 },
  more: { paddingHorizontal: space.lg, paddingVertical: space.md },
});
