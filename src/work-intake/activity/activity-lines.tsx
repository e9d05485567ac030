import { StyleSheet, View } from "react-native";
import { openAddress } from "@/app-frame/open-screen";
import type { TimelineEntry } from "@/records/activity";
import { Icon } from "@/screen-kit/icon";
import { Row } from "@/screen-kit/row";
import { radius, space, useTheme } from "@/screen-kit/theme";
import { colourOf, entryWords, groupWords, targetOf } from "./entry-words";
import type { Alike } from "./like-entries";

interface EntryLineProps {
  entry: TimelineEntry;
  /** It stands inside an open group. */
  isInset?: boolean;
}

/** One thing that was done; it opens what it is about. */
export function EntryLine({ entry, isInset }: EntryLineProps) {
  const { title, subtitle, meta, time } = entryWords(entry);
  const target = targetOf(entry);
  return (
    <Row
      whole
      title={title}
      subtitle={subtitle || meta}
      meta={subtitle ? meta : undefined}
      detail={time}
      left={<Dot entry={entry} isInset={isInset} />}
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
      left={<Dot entry={first} />}
      right={<Icon name={isOpen ? "chevron-up" : "chevron-down"} size={17} color={faint} />}
      onPress={onPress}
      chevron={false}
      aria-expanded={isOpen}
    />
  );
}

function Dot({ entry, isInset }: EntryLineProps) {
  const { faint } = useTheme();
  return <View style={[styles.dot, isInset && styles.inset, { backgroundColor: colourOf(entry) ?? faint }]} />;
}

const styles = StyleSheet.create({
  dot: { width: 10, height: 10, borderRadius: radius.pill },
  inset: { marginLeft: space.xl },
});
