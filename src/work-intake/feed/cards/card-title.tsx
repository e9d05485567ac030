import { StyleSheet, Text, View } from "react-native";
import { FlowingText } from "@/screen-kit/flowing-text";
import { TapArea } from "@/screen-kit/tap-area";
import { font, useTheme } from "@/screen-kit/theme";
import { joined } from "@/words/joined";

interface CardTitleProps {
  title: string;
  detail?: string;
  /** Opens what the card is about. */
  onPress: () => void;
}

export function CardTitle({ title, detail, onPress }: CardTitleProps) {
  const theme = useTheme();
  return (
    <TapArea accessibilityLabel={joined([title, detail], ", ")} onPress={onPress}>
      <View style={styles.words}>
        <Text style={[font.headline, { color: theme.text }]}>{title}</Text>
        {!!detail && <FlowingText style={[font.subhead, { color: theme.muted }]}>{detail}</FlowingText>}
      </View>
    </TapArea>
  );
}

const styles = StyleSheet.create({ words: { gap: 2 } });
