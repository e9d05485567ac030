import { StyleSheet, TextInput, type TextInputProps, View } from "react-native";
import { Icon } from "./icon";
import { TapArea } from "./tap-area";
import { radius, space, useTheme } from "./theme";

/** The box that all searches are typed into. */
export function SearchBox({
  value,
  onChangeText,
  ...input
}: TextInputProps & { onChangeText: (text: string) => void }) {
  const theme = useTheme();
  return (
    <View style={[styles.box, { backgroundColor: theme.input }]}>
      <Icon name="search" size={18} color={theme.muted} />
      <TextInput
        accessibilityLabel={input.placeholder}
        placeholderTextColor={theme.faint}
        autoCorrect={false}
        returnKeyType="search"
        {...input}
        value={value}
        onChangeText={onChangeText}
        style={[styles.words, { color: theme.text }]}
      />
      {!!value && (
        <TapArea accessibilityLabel="Clear the search" hitSlop={13} onPress={() => onChangeText("")}>
          <Icon name="close-circle" size={18} color={theme.faint} />
        </TapArea>
      )}
    </View>
  );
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
  words: { flex: 1, minHeight: 44, paddingVertical: space.sm, fontSize: 16, outlineStyle: "solid", outlineWidth: 0 },
});
