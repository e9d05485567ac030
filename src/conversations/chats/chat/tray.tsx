import { ActivityIndicator, StyleSheet, Text, View } from "react-native";
import type { IconName } from "@/platform/icon-name";
import { Icon } from "@/screen-kit/icon";
import { RemoveButton } from "@/screen-kit/saving/remove-button";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { UploadNotice } from "@/screen-kit/uploads/upload-notice";
import type { UploadsOnScreen } from "@/screen-kit/uploads/use-uploads";
import { type Draft, NOTHING_TYPED, without } from "./draft";

interface TrayProps {
  draft: Draft;
  uploads: UploadsOnScreen;
  change: (turn: (now: Draft) => Draft) => void;
}

/** What goes with the next message, above the box. */
export function Tray({ draft: { files, jobs }, uploads, change }: TrayProps) {
  const theme = useTheme();
  const { underWay, left } = uploads;
  if (!files.length && !jobs.length && !underWay && !left) return null;
  const going = underWay && underWay.total - underWay.number + 1;
  return (
    <View style={[styles.tray, { backgroundColor: theme.card }]}>
      {files.map((file) => (
        <InTray
          key={file.fileId}
          icon="image-outline"
          label={file.name}
          removeLabel={`Don't send ${file.name}`}
          onRemove={() => change(without({ ...NOTHING_TYPED, files: [file] }))}
        />
      ))}
      {jobs.map((job) => (
        <InTray
          key={job.id}
          icon="briefcase-outline"
          label={job.label}
          removeLabel={`Don't name ${job.label}`}
          onRemove={() => change(without({ ...NOTHING_TYPED, jobs: [job] }))}
        />
      ))}
      {!!going && (
        <View style={styles.uploads}>
          <ActivityIndicator size="small" color={theme.primary} />
          <Text style={[font.footnote, { color: theme.muted }]}>
            {going === 1 ? "Adding the photo…" : `Adding ${going} photos…`}
          </Text>
        </View>
      )}
      {left > 0 && (
        <View style={styles.notice}>
          <UploadNotice uploads={uploads} />
        </View>
      )}
    </View>
  );
}

interface InTrayProps {
  icon: IconName;
  label: string;
  removeLabel: string;
  onRemove: () => void;
}

function InTray({ icon, label, removeLabel, onRemove }: InTrayProps) {
  const theme = useTheme();
  return (
    <View style={[styles.chip, { backgroundColor: theme.primarySoft }]}>
      <Icon name={icon} size={16} color={theme.primary} />
      <Text numberOfLines={1} style={[font.footnote, styles.label, { color: theme.text }]}>
        {label}
      </Text>
      <RemoveButton label={removeLabel} onPress={onRemove} />
    </View>
  );
}

const styles = StyleSheet.create({
  tray: { flexDirection: "row", flexWrap: "wrap", gap: space.sm, padding: space.sm },
  chip: {
    flexDirection: "row",
    alignItems: "center",
    gap: 6,
    minHeight: 44,
    maxWidth: "100%",
    paddingHorizontal: space.md,
    borderRadius: radius.pill,
  },
  label: { flexShrink: 1 },
  notice: { width: "100%" },
  uploads: { flexDirection: "row", alignItems: "center", gap: space.sm, minHeight: 44 },
});
