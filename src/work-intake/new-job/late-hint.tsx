import { StyleSheet, View } from "react-native";
import { Hint } from "@/screen-kit/hint";
import { useRowsLeave } from "@/screen-kit/page/page-top";
import { font } from "@/screen-kit/theme";

/** Tells more once the e-mail has been read. Two lines have their room from the start; what is longer pushes on the form. */
export function LateHint({ words }: { words: string }) {
  useRowsLeave(words.length);
  return (
    <View style={styles.room}>
      <Hint>{words}</Hint>
    </View>
  );
}

const styles = StyleSheet.create({ room: { minHeight: 2 * font.footnote.lineHeight } });
