/*
 * Draws one job of the list as a row that opens the job when tapped. The words come from the
 * card-words functions, which give undefined for what doesn't apply, so this code mainly decides
 * what is drawn and in which colour.
 */
import { StyleSheet, Text, View } from "react-native";
import { openJob } from "@/app-frame/opening/open-job";
import type { JobCard } from "@/records/jobs";
import type { Instant } from "@/records/time";
import { Pill } from "@/screen-kit/pill";
import { Row } from "@/screen-kit/row";
import { font, toneColours, useTheme } from "@/screen-kit/theme";
import { joined } from "@/words/joined";
import { distance, stagePill, whenAndWhere, worth } from "./card-words";

interface JobCardRowProps {
  card: JobCard;
  code: string;
  /**
   * Handed in rather than read here, so that a row counts its days from the same moment as the
   * grouping of the list.
   */
  today: Instant;
  prices: boolean;
  /** Where every job is in the same stage, its pill says nothing. */
  sameStage: boolean;
}

export function JobCardRow({ card, code, today, prices, sameStage }: JobCardRowProps) {
  const theme = useTheme();
  // A hold is shown even where all stages are the same, since it isn't a stage. A pill left out
  // for sameStage is still part of rightLabel.
  const pill = stagePill(card);
  // Undefined for a job without a date. The "danger" tone belongs to the late bucket, so words
  // such as "1 day late" are the ones set in bold.
  const far = distance(card, today);
  return (
    <Row
      title={card.name}
      subtitle={joined([code, card.customer?.name])}
      subtitleEnd={worth(card, prices)}
      meta={whenAndWhere(card, today)}
      right={
        <View style={styles.right}>
          {pill && (card.onHold || !sameStage) && <Pill {...pill} />}
          {far && (
            <Text
              style={[
                font.footnote,
                { color: toneColours(theme, far.tone).fg },
                far.tone === "danger" && styles.overdue,
              ]}
            >
              {far.words}
            </Text>
          )}
        </View>
      }
      rightLabel={joined([pill?.label, far?.words], ", ")}
      chevron={false}
      onPress={() => openJob(card._id)}
    />
  );
}

/**
 * The right side is capped in width, so that a long stage name can't crowd out the job's title.
 */
const styles = StyleSheet.create({
  right: { maxWidth: 130, alignItems: "flex-end", gap: 4 },
  overdue: { fontWeight: "700" },
});
