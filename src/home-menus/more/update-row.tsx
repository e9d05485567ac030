import { type AndroidUpdateState, megabytes, startUpdate, useAndroidUpdate } from "@/app-frame/updates/android-update";
import { Row, RowIcon } from "@/screen-kit/row";
import { Section } from "@/screen-kit/section";
import { joined } from "@/words/joined";

const percent = ({ got = 0, bytes = 0 }: AndroidUpdateState) =>
  bytes ? Math.min(99, Math.floor((got / bytes) * 100)) : 0;

/** How far the update is; nothing without one. */
export function updateWords(update: AndroidUpdateState): string | undefined {
  switch (update.phase) {
    case "none":
      return undefined;
    case "downloading":
      return `Downloading… ${percent(update)}%`;
    case "installing":
      return "Android is asking you to confirm";
    case "failed":
      return update.problem || "The update didn't download. Try again";
    case "not-installed":
      return "Not updated yet. Tap to try again";
    case "ready":
      return joined(["A new version is ready", megabytes(update.bytes)]);
  }
}

/** The newer version of the app that waits. */
export function UpdateRow() {
  const update = useAndroidUpdate();
  const words = updateWords(update);
  if (!words) return null;
  const isUnderWay = update.phase === "downloading" || update.phase === "installing";
  return (
    <Section>
      <Row
        title="Update Zovri"
        subtitle={words}
        whole
        left={<RowIcon icon="download-outline" />}
        onPress={isUnderWay ? undefined : startUpdate}
      />
    </Section>
  );
}
