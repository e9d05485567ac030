import { useEffect, useState } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { Icon } from "@/screen-kit/icon";
import { TapArea } from "@/screen-kit/tap-area";
import { TextBox, type TextBoxProps } from "@/screen-kit/text-box";
import { radius, space, useTheme } from "@/screen-kit/theme";

interface SearchBoxProps extends TextBoxProps {
  onChangeText: (text: string) => void;
  /** While the answer is on its way. */
  busy?: boolean;
}

/** The box that all searches are typed into. */
export function SearchBox({ value, onChangeText, busy = false, ...input }: SearchBoxProps) {
  const theme = useTheme();
  return (
    <View style={[styles.box, { backgroundColor: theme.input }]}>
      <Glass busy={busy} />
      <TextBox
        goesOn
        accessibilityLabel={input.placeholder}
        autoCorrect={false}
        returnKeyType="search"
        {...input}
        value={value}
        onChangeText={onChangeText}
        style={styles.input}
      />
      {!!value && (
        <TapArea accessibilityLabel="Clear the search" hitSlop={13} onPress={() => onChangeText("")}>
          <Icon name="close-circle" size={18} color={theme.faint} />
        </TapArea>
      )}
    </View>
  );
}

const SLOW = 600;

/** Turns into a spinner when the answer takes its time, since the old rows stay on screen until it comes. */
function Glass({ busy }: { busy: boolean }) {
  const { muted } = useTheme();
  const [slow, setSlow] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setSlow, busy ? SLOW : 0, busy);
    return () => clearTimeout(timer);
  }, [busy]);
  if (busy && slow) return <ActivityIndicator size={18} color={muted} accessibilityLabel="Searching" />;
  return <Icon name="search" size={18} color={muted} />;
}

const styles = StyleSheet.create({
  box: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.sm,
    marginHorizontal: space.lg,
    paddingHorizontal: space.md,
    borderRadius: radius.md,
  },
  // In a browser a field is as wide as it likes, and cuts its placeholder without a word.
  input: {
    flex: 1,
    minWidth: 0,
    minHeight: 44,
    paddingVertical: space.sm,
    backgroundColor: "transparent",
    fontSize: 16,
    textOverflow: "ellipsis",
    outlineStyle: "solid",
    outlineWidth: 0,
  },
});
