import { useEffect, useState } from "react";
import { ActivityIndicator, StyleSheet, Text, TextInput, type TextInputProps, View } from "react-native";
import { Icon } from "./icon";
import { TapArea } from "./tap-area";
import { radius, space, useTheme } from "./theme";

interface SearchBoxProps extends TextInputProps {
  onChangeText: (text: string) => void;
  /** While the answer is on its way. */
  busy?: boolean;
  /** On a sheet of the card colour; elsewhere the box has that colour itself. */
  onCard?: boolean;
}

/** The box that all searches are typed into. */
export function SearchBox({ value, onChangeText, busy = false, onCard = false, ...input }: SearchBoxProps) {
  const theme = useTheme();
  return (
    <View style={[styles.box, { backgroundColor: onCard ? theme.input : theme.card, borderColor: theme.border }]}>
      <Glass busy={busy} />
      <View style={styles.words}>
        {/* A phone cuts its own placeholder at the end of the line, so the words are drawn here, on as many as they need. */}
        <View aria-hidden style={!!value && styles.typedOver}>
          <Text style={[styles.text, { color: theme.faint }]}>{input.placeholder}</Text>
        </View>
        <TextInput
          accessibilityLabel={input.placeholder}
          placeholderTextColor="transparent"
          autoCorrect={false}
          returnKeyType="search"
          {...input}
          value={value}
          onChangeText={onChangeText}
          style={[styles.text, styles.input, { color: theme.text }]}
        />
      </View>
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
    borderWidth: 1,
    borderRadius: radius.md,
  },
  words: { flex: 1, minHeight: 44, justifyContent: "center", paddingVertical: space.sm },
  typedOver: { opacity: 0 },
  text: { fontSize: 16 },
  input: { ...StyleSheet.absoluteFill, padding: 0, outlineStyle: "solid", outlineWidth: 0 },
});
