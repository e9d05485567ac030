/*
 * Sets the buttons at the right of the bar above the jobs list: scanning for all, a new job for
 * those who run jobs. JobsHeader draws nothing in its own place but passes options to the
 * navigator.
 */
import { Stack } from "expo-router/stack";
import { StyleSheet, View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { useRole } from "@/app-frame/roles";
import { HeaderButton } from "@/screen-kit/page/header-button";

/**
 * Made once, outside the component, so that each render hands over the same object. The buttons
 * are a component of their own because they read the role through a hook.
 */
const options = { headerRight: () => <JobsButtons /> };

/** Puts what can be done from the list into the bar above it. */
export const JobsHeader = () => <Stack.Screen options={options} />;

function JobsButtons() {
  const { runJobs } = useRole();
  return (
    <View style={styles.buttons}>
      <HeaderButton icon="barcode-outline" label="Scan a job sheet" onPress={() => openScreen("/scan-job")} />
      {runJobs && <HeaderButton icon="add-circle" label="New job" onPress={() => openScreen("/jobs/new")} />}
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: "row" },
});
