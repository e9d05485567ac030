import { StyleSheet, View } from "react-native";
import type { IconName } from "@/platform/icon-name";
import { Button } from "@/screen-kit/button";
import { space } from "@/screen-kit/theme";

interface FloorAction {
  label: string;
  icon: IconName;
  busy?: boolean;
  onPress: () => void;
}

/** What can be done with a piece, two to a line. */
export const FloorActions = ({ actions }: { actions: (FloorAction | false | undefined)[] }) => (
  <View style={styles.actions}>
    {actions.map(
      (action) => action && <Button key={action.label} {...action} kind="secondary" style={styles.action} />,
    )}
  </View>
);

const styles = StyleSheet.create({
  actions: { flexDirection: "row", flexWrap: "wrap", gap: space.sm, marginTop: space.sm },
  action: { flexGrow: 1, flexBasis: "45%", paddingHorizontal: space.sm },
});
