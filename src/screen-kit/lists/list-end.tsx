import { ActivityIndicator, StyleSheet, View } from "react-native";
import { TextAction } from "@/screen-kit/text-action";
import { space, useTheme } from "@/screen-kit/theme";

interface ListEndProps {
  /** Whether there is more than the list shows. */
  more: boolean;
  /** It couldn't be read. */
  failed: boolean;
  loadMore: () => void;
}

/** Stands under a list that goes on as the user nears its end. */
export function ListEnd({ more, failed, loadMore }: ListEndProps) {
  const { primary } = useTheme();
  if (!more) return null;
  return (
    <View style={styles.end}>
      {failed ? (
        <TextAction label="Couldn't load more. Try again" onPress={loadMore} />
      ) : (
        <ActivityIndicator color={primary} accessibilityLabel="Loading more" />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  end: { minHeight: 64, alignItems: "center", justifyContent: "center", padding: space.lg },
});
