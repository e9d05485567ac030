import { StyleSheet } from "react-native";
import { openAddress } from "@/app-frame/opening/open-screen";
import type { TimelineEntry } from "@/records/activity";
import { Dot } from "@/screen-kit/dot";
import { Icon } from "@/screen-kit/icon";
import { Row } from "@/screen-kit/row";
import { space, useTheme } from "@/screen-kit/theme";
import { colourOf, entryWords, groupWords, targetOf } from "./entry-words";
import type { Alike } from "./like-entries";

interface EntryLineProps {
  entry: TimelineEntry;
  /** It stands inside an open group. */
  isInset?: boolean;
}

/** One thing that was done; it opens what it is about. */
export function EntryLine({ entry, isInset }: EntryLineProps) {
  const { faint } = useTheme();
  const { title, subtitle, meta, time } = entryWords(entry);
  const target = targetOf(entry);
  return (
    <Row
      whole
      title={title}
      subtitle={subtitle || meta}
      meta={subtitle ? meta : undefined}
      detail={time}
      left={<Dot color={colourOf(entry) ?? faint} style={isInset && styles.inset} />}
      onPress={target && (() => openAddress(target))}
      chevron={false}
    />
  );
}

interface GroupLineProps {
  group: Alike;
  isOpen: boolean;
  onPress: () => void;
}

/** Several things that were done alike; it opens to show each. */
export function GroupLine({ group, isOpen, onPress }: GroupLineProps) {
  const { faint } = useTheme();
  const [first] = group.entries;
  const words = groupWords(group);
  if (!first || !words) return null;
  const { title, subtitle, time } = words;
  return (
    <Row
      whole
      title={title}
      subtitle={subtitle}
      // On two lines the times leave the words their room.
      detail={time.replace("–", "–\n")}
      left={<Dot color={colourOf(first) ?? faint} />}
      right={<Icon name={isOpen ? "chevron-up" : "chevron-down"} size={17} color={faint} />}
      onPress={onPress}
      chevron={false}
      aria-expanded={isOpen}
    />
  );
}

const styles = StyleSheet.create({
  inset: { marginLeft: space.xl },
});
