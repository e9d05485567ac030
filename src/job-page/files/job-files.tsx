import { ActivityIndicator, StyleSheet, View } from "react-native";
import type { FiledFile } from "@/records/entities";
import type { StoredFile } from "@/records/files";
import { AuthImage } from "@/screen-kit/files/auth-image";
import { openFile } from "@/screen-kit/files/open-file";
import { photoSrc } from "@/screen-kit/files/photo-src";
import { Icon } from "@/screen-kit/icon";
import { useCapped } from "@/screen-kit/lists/capped-rows";
import { LongRows } from "@/screen-kit/lists/long-rows";
import { useLeadOn } from "@/screen-kit/page/use-lead-on";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { radius, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { useNow } from "@/screen-kit/use-now";
import { FIRST_FEW, ShowMore } from "../show-more";
import { type FileRow, fileFacts, fileKind, fileRows } from "./file-rows";
import { openFiledFile, sayNotOpened } from "./open-filed-file";

interface JobFilesProps {
  /** Filed on the job from a mailbox or a shared drive. */
  records: FiledFile[];
  /** Kept on the job itself. */
  own: StoredFile[];
}

/** Every file of the job, newest first. */
export function JobFiles({ records, own }: JobFilesProps) {
  const files = fileRows(own, records);
  const { shown, extra, showAll } = useCapped(files, FIRST_FEW);
  if (!files.length) return null;
  return (
    <Section title={`Files (${files.length})`}>
      <Rows>
        <LongRows data={shown} keyExtractor={({ id }) => id} renderItem={({ item }) => <OneFile file={item} />} />
        <ShowMore count={extra} what={extra === 1 ? "file" : "files"} onPress={showAll} />
      </Rows>
    </Section>
  );
}

function OneFile({ file }: { file: FileRow }) {
  const { id, name, own } = file;
  const now = useNow();
  const leadOn = useLeadOn();
  const { run, busy } = useAction(
    () => (own ? openFile({ id, name, mimeType: own.mimeType }) : openFiledFile(id, leadOn)),
    sayNotOpened,
  );
  return (
    <Row
      left={<FilePicture file={file} />}
      title={name}
      subtitle={fileFacts(file, now)}
      right={busy && <ActivityIndicator />}
      onPress={run}
    />
  );
}

function FilePicture({ file: { name, own } }: { file: FileRow }) {
  const { input, muted } = useTheme();
  if (own?.preview) return <AuthImage uri={photoSrc(own)} style={[styles.tile, { backgroundColor: input }]} />;
  return (
    <View style={[styles.tile, { backgroundColor: input }]}>
      <Icon name={fileKind(name, own?.mimeType).icon} size={22} color={muted} />
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { width: 40, height: 40, borderRadius: radius.sm + 2, alignItems: "center", justifyContent: "center" },
});
