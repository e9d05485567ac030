import { StyleSheet, View } from "react-native";
import { Button } from "@/screen-kit/button";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { space } from "@/screen-kit/theme";
import { WAYS_TO_ADD } from "./add-lines";

/** Stands where the lines will be, with the ways to add the first. */
export function NoLines({ jobId, canAdd }: { jobId: string; canAdd: boolean }) {
  if (!canAdd)
    return (
      <Section>
        <Empty icon="list-outline" title="No lines yet" body="Nothing on this job yet." />
      </Section>
    );
  return (
    <Section>
      <Empty
        icon="list-outline"
        title="No lines yet"
        body="Add what you're making: a sign, a banner, an install."
        action={
          <View style={styles.ways}>
            {WAYS_TO_ADD.map(({ key, label, buttonLabel = label, icon, open }) => (
              <Button key={key} label={buttonLabel} icon={icon} kind="secondary" onPress={() => open(jobId)} />
            ))}
          </View>
        }
      />
    </Section>
  );
}

const styles = StyleSheet.create({ ways: { alignSelf: "stretch", gap: space.sm, marginTop: space.md } });
