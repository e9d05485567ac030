import { StyleSheet } from "react-native";
import { Button } from "@/screen-kit/button";

interface DoneButtonProps {
  label: string;
  accessibilityLabel?: string;
  onPress: () => void;
}

/** The button that everybody on the floor looks for. */
export const DoneButton = (button: DoneButtonProps) => (
  <Button {...button} icon="checkmark" size="sm" style={styles.button} />
);

const styles = StyleSheet.create({ button: { minHeight: 44 } });
