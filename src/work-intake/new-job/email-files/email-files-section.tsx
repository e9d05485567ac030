import { StyleSheet, Text, View } from "react-native";
import { IncomingMark } from "@/artwork-files/artwork-suggestions/incoming-mark";
import { openLink } from "@/platform/links";
import type { EmailJobFile } from "@/records/email-files";
import { Icon } from "@/screen-kit/icon";
import { useRowsLeave } from "@/screen-kit/page/page-top";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { font, space, useTheme } from "@/screen-kit/theme";
import { parts } from "@/screen-kit/theme-tokens";
import { TickMark } from "@/screen-kit/tick-mark";
import { aboutFile, fileIcon, isAsked, pageOf, placeOf } from "./file-words";

interface EmailFilesSectionProps {
  files: EmailJobFile[];
  downloading: boolean;
  /** The addresses of those that the user wants downloaded. */
  ticked: readonly string[];
  onTick: (file: EmailJobFile) => void;
}

/** What came with an e-mail, and where each of it goes on the job that is made from it. */
export function EmailFilesSection({ files, downloading, ticked, onTick }: EmailFilesSectionProps) {
  // The form below it is there before them.
  useRowsLeave(files.length || Number(downloading));
  if (!files.length && !downloading) return null;
  return (
    <Section
      title="What came with the email"
      note={
        files.length
          ? "Production files & links keep what the job is made from. Files go in the job's Files, each offered for its line."
          : undefined
      }
    >
      <Rows>
        {files.map((file) => (
          <FileRow
            key={file.key}
            file={file}
            downloading={downloading}
            ticked={!!file.url && ticked.includes(file.url)}
            onTick={onTick}
          />
        ))}
        {!files.length && <Row title="Downloading the files linked in the email…" whole />}
      </Rows>
    </Section>
  );
}

interface FileRowProps extends Pick<EmailFilesSectionProps, "downloading" | "onTick"> {
  file: EmailJobFile;
  ticked: boolean;
}

function FileRow({ file, downloading, ticked, onTick }: FileRowProps) {
  const { primary, muted, warning } = useTheme();
  const asked = isAsked(file);
  const page = pageOf(file);
  const open = page && (() => openLink(page));
  return (
    <>
      <Row
        left={
          <View style={styles.left}>
            {asked && (
              <TickMark on={ticked} shape="square" size={parts.rowIcon.glyph} color={ticked ? primary : muted} />
            )}
            <FileMark file={file} />
          </View>
        }
        title={file.name}
        subtitle={aboutFile(file)}
        detail={placeOf(file, downloading)}
        rightLabel={asked ? (ticked ? "On" : "Off") : undefined}
        whole
        chevron={false}
        onPress={asked ? () => onTick(file) : open || undefined}
      />
      {!!file.why && (
        <View style={styles.why}>
          <Icon name="warning-outline" size={16} color={warning} />
          <Text style={[font.footnote, styles.words, { color: warning }]}>{file.why}</Text>
        </View>
      )}
    </>
  );
}

const FileMark = ({ file }: { file: EmailJobFile }) => (
  <IncomingMark entry={file} icon={fileIcon(file.name)} size={32} />
);

const styles = StyleSheet.create({
  left: { flexDirection: "row", alignItems: "center", gap: space.sm },
  why: { flexDirection: "row", gap: space.sm, paddingHorizontal: space.lg, paddingBottom: space.md },
  words: { flex: 1 },
});
