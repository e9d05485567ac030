import { StyleSheet } from "react-native";
import { openJob } from "@/app-frame/opening/open-job";
import { openLine } from "@/app-frame/opening/open-line";
import type { MachineRun } from "@/records/machines";
import type { Instant } from "@/records/time";
import { AuthImage } from "@/screen-kit/files/auth-image";
import { sourceUrl } from "@/screen-kit/files/file-source";
import { Row } from "@/screen-kit/row";
import { radius } from "@/screen-kit/theme";
import { useNow } from "@/screen-kit/use-now";
import { when } from "@/screen-kit/words";
import { inDigits } from "@/words/counted";
import { joined } from "@/words/joined";
import { minutes } from "./machine-states";

/** Something that a machine printed; a tap opens what it was for. */
export function RunRow({ run }: { run: MachineRun }) {
  const now = useNow();
  const { project, line, preview } = run;
  const open = project ? () => openJob(project._id) : line && (() => openLine({ id: line._id }));
  return (
    <Row
      title={run.name}
      subtitle={runFacts(run, now)}
      whole="subtitle"
      left={preview && <AuthImage uri={sourceUrl({ path: preview })} contentFit="cover" style={styles.preview} />}
      onPress={open}
    />
  );
}

function runFacts(run: MachineRun, now: Instant): string {
  const { state, finishedAt, area, width, height, copies = 1, material, media, project, line } = run;
  const ended = { working: "Printing now", failed: "Didn't finish" }[state ?? ""];
  const job = project && [project.number, project.name].filter((part) => part != null).join(" · ");
  return joined([
    ended ?? (finishedAt && when(finishedAt, now)),
    area ? `${inDigits(area)} m²` : width && height && `${inDigits(width)}×${inDigits(height)}`,
    run.minutes && minutes(run.minutes),
    copies > 1 && `${copies} copies`,
    material || media,
    job || line?.name || "No job yet",
  ]);
}

const styles = StyleSheet.create({ preview: { width: 48, height: 36, borderRadius: radius.sm } });
