import { StyleSheet, Text, View } from "react-native";
import { Callout } from "@/screen-kit/callout";
import { TextAction } from "@/screen-kit/text-action";
import { font, space, useTheme } from "@/screen-kit/theme";
import type { Handled } from "./use-handled-drafts";

interface LeftWordsProps {
  handled: ReadonlyMap<string, Handled>;
  /** The ids of the drafts that wait; left out while nobody knows. */
  waiting?: readonly string[];
  onForget: (id: string) => void;
}

/** What the user had written into drafts that were decided on another phone, or replaced, before it could go out. */
export function LeftWords({ handled, waiting, onForget }: LeftWordsProps) {
  const { text } = useTheme();
  const left = [...handled].filter(
    ([id, { words, decision }]) => words && !decision && waiting?.includes(id) === false,
  );
  if (!left.length) return null;
  return (
    <View style={styles.all}>
      {left.map(([id, { heading, words }]) => (
        <Callout
          key={id}
          tone="warning"
          icon="information-circle-outline"
          title={heading}
          actions={<TextAction label="Put away" onPress={() => onForget(id)} />}
        >
          <Text style={[font.subhead, { color: text }]}>
            It isn't waiting any more: it was decided elsewhere, or replaced. You had written:
          </Text>
          <Text selectable style={[font.body, { color: text }]}>
            {words}
          </Text>
        </Callout>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ all: { gap: space.md, paddingBottom: space.md } });
