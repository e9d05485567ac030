import { StyleSheet, Text, View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import type { GettingStartedTask } from "@/records/getting-started";
import { Button } from "@/screen-kit/button";
import { Icon } from "@/screen-kit/icon";
import { TapBox } from "@/screen-kit/tap-box";
import { TextAction } from "@/screen-kit/text-action";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";

interface TaskRowProps {
  task: GettingStartedTask;
  number: number;
  /** The first one that isn't done. */
  next: boolean;
  open: boolean;
  onPress: () => void;
  onShowMe: () => void;
}

export function TaskRow({ task, number, next, open, onPress, onShowMe }: TaskRowProps) {
  const theme = useTheme();
  const { title, body, done, look, guide } = task;
  const colour = next ? theme.primary : theme.muted;
  return (
    <View>
      <TapBox
        accessibilityLabel={done ? `${title}, done` : title}
        aria-expanded={open}
        onPress={onPress}
        style={styles.head}
      >
        {done ? (
          <Icon name="checkmark-circle" size={24} color={theme.success} />
        ) : (
          <View style={[styles.number, { borderColor: next ? colour : theme.border }]}>
            <Text maxFontSizeMultiplier={1.2} style={[font.footnote, equalDigits, { color: colour }]}>
              {number}
            </Text>
          </View>
        )}
        <Text
          style={[font.body, styles.title, open && !done && styles.bold, { color: done ? theme.muted : theme.text }]}
        >
          {title}
        </Text>
        <Icon name={open ? "chevron-up" : "chevron-down"} size={18} color={theme.faint} />
      </TapBox>
      {open && (
        <View style={[styles.body, { backgroundColor: theme.input }]}>
          <Text style={[font.subhead, { color: theme.muted }]}>{body}</Text>
          {done && (
            <View style={styles.line}>
              <Icon name="checkmark" size={16} color={theme.success} />
              <Text style={[font.subhead, { color: theme.text }]}>
                {look ? "You've been there." : "Zovri saw you do it."}
              </Text>
            </View>
          )}
          <View style={styles.line}>
            <Button
              label={done ? "Show me again" : "Show me"}
              kind={done ? "secondary" : "primary"}
              size="sm"
              icon="arrow-forward"
              onPress={onShowMe}
            />
            {guide && (
              <TextAction
                label={guide.video ? "Watch how" : "Read how"}
                icon={guide.video ? "play-circle-outline" : "book-outline"}
                onPress={() => openScreen("/guides/[slug]", { slug: guide.slug, step: guide.step })}
              />
            )}
          </View>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  head: {
    minHeight: 54,
    flexDirection: "row",
    alignItems: "center",
    gap: space.md,
    paddingHorizontal: space.lg,
    paddingVertical: space.md,
  },
  number: {
    width: 24,
    height: 24,
    alignItems: "center",
    justifyContent: "center",
    borderWidth: 1.5,
    borderRadius: radius.pill,
  },
  title: { flex: 1 },
  bold: { fontWeight: "600" },
  body: { gap: space.md, padding: space.lg, paddingLeft: space.lg + 24 + space.md },
  line: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: space.md },
});
