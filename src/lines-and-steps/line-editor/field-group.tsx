import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Section } from "@/screen-kit/section";
import { space } from "@/screen-kit/theme";

/** The fields of a line's form that belong together. */
export const FieldGroup = ({ title, children }: { title: string; children: ReactNode }) => (
  <Section title={title} plain>
    <View style={styles.fields}>{children}</View>
  </Section>
);

const styles = StyleSheet.create({
  fields: { gap: space.lg },
});
