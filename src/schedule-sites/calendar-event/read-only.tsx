import { StyleSheet, Text, View } from "react-native";
import { openJob } from "@/app-frame/opening/open-job";
import type { IconName } from "@/platform/icon-name";
import { isWebLink } from "@/platform/link-kinds";
import { openLink } from "@/platform/links";
import type { CalendarEvent } from "@/records/calendar-events";
import { Button } from "@/screen-kit/button";
import { Fact } from "@/screen-kit/fact";
import { Icon } from "@/screen-kit/icon";
import { Page } from "@/screen-kit/page/page";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { font, space, useTheme } from "@/screen-kit/theme";
import { driveTo } from "@/screen-kit/travel/drive-to";
import { NO_TITLE } from "./event-values";
import { whenOf } from "./event-when";
import { describeRule } from "./repeats";

/** An event that the user may see but not change. */
export function ReadOnly({ event }: { event: CalendarEvent }) {
  const theme = useTheme();
  const { title, allDay, startAt, endAt = startAt, rrule, location, description } = event;
  const { people = [], entityId, entity, native, webUrl } = event;
  const repeats = rrule && describeRule(rrule);
  const names = people.flatMap(({ name }) => name || []).join(", ");
  const { icon, words } = whoCanChange(event);
  return (
    <Page>
      <Text selectable style={[font.title, { color: theme.text }]}>
        {title?.trim() || NO_TITLE}
      </Text>
      <Section>
        <Rows>
          {startAt != null && endAt != null && <Fact label="When" value={whenOf({ allDay, startAt, endAt })} />}
          {repeats && <Fact label="Repeats" value={repeats} />}
          {location && (
            <Fact label="Where" value={location} drive={location} onOpen={() => driveTo(location)} opens="Directions" />
          )}
          {description && <Fact label="Notes" value={description} />}
          {names && <Fact label="People" value={names} />}
        </Rows>
      </Section>
      {entityId && (
        <Section>
          <Row title={entity?.name || "The job"} subtitle="Open the job" whole onPress={() => openJob(entityId)} />
        </Section>
      )}
      <View style={styles.note}>
        <Icon name={icon} size={16} color={theme.muted} />
        <Text style={[font.footnote, styles.words, { color: theme.muted }]}>{words}</Text>
      </View>
      {!native && isWebLink(webUrl) && (
        <Button label="Open in that calendar" icon="open-outline" kind="secondary" onPress={() => openLink(webUrl)} />
      )}
    </Page>
  );
}

function whoCanChange({ native, visibility, ownerName }: CalendarEvent): { icon: IconName; words: string } {
  if (!native) return { icon: "mail-outline", words: "This comes from a connected calendar, so change it there." };
  return {
    icon: visibility === "team" ? "people-outline" : "lock-closed-outline",
    words: `${ownerName ? `Added by ${ownerName}. ` : ""}Only they or an admin can change it.`,
  };
}

const styles = StyleSheet.create({
  note: { flexDirection: "row", alignItems: "center", gap: space.sm, paddingHorizontal: space.xs },
  words: { flex: 1 },
});
