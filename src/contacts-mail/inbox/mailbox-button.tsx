import { StyleSheet, Text } from "react-native";
import { Dot } from "@/screen-kit/dot";
import { Icon } from "@/screen-kit/icon";
import { TapArea } from "@/screen-kit/tap-area";
import { font, space, useTheme } from "@/screen-kit/theme";
import { thumbHigh } from "@/screen-kit/theme-tokens";

interface MailboxButtonProps {
  names: { label: string; short: string };
  /** New e-mails wait in another mailbox. */
  otherNew: boolean;
  onPress: () => void;
}

/** Names the mailbox on screen, and switches to another. */
export function MailboxButton({ names: { label, short }, otherNew, onPress }: MailboxButtonProps) {
  const { primary } = useTheme();
  return (
    <TapArea
      accessibilityLabel={`${label}${otherNew ? ", something new in the other one" : ""}. Switch inbox`}
      onPress={onPress}
      style={styles.button}
    >
      {otherNew && <Dot color={primary} size={8} />}
      <Text numberOfLines={1} style={[font.body, styles.words, { color: primary }]}>
        {short}
      </Text>
      <Icon name="chevron-down" size={16} color={primary} />
    </TapArea>
  );
}

const styles = StyleSheet.create({
  button: {
    ...thumbHigh(font.body.lineHeight),
    maxWidth: 160,
    flexDirection: "row",
    alignItems: "center",
    gap: 5,
    paddingHorizontal: space.sm,
  },
  words: { flexShrink: 1, fontWeight: "600" },
});
