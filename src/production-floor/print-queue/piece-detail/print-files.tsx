import { StyleSheet, Text, View } from "react-native";
import type { PrintFile } from "@/records/floor";
import { openFile } from "@/screen-kit/files/open-file";
import { Icon } from "@/screen-kit/icon";
import { TapBox } from "@/screen-kit/tap-box";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { joined } from "@/words/joined";
import { pagesWords } from "../../floor-words";
import { SmallHeading } from "./small-heading";

/** What goes into the printer's own program. */
export const PrintFiles = ({ files }: { files: readonly PrintFile[] }) => (
  <View style={styles.files}>
    <SmallHeading title="Files to load" />
    {files.map((file) => (
      <FileToLoad key={file._id} file={file} />
    ))}
  </View>
);

function FileToLoad({ file }: { file: PrintFile }) {
  const theme = useTheme();
  const { _id: id, name, side, approved } = file;
  const wanted = partialPages(file);
  const only = wanted.length > 0 && pagesWords(file.pages ?? []);
  const colour = approved ? theme.success : theme.warning;
  const said = [name, only && `${only} only`, approved ? "approved by the customer" : "not approved yet"];
  return (
    <View style={styles.files}>
      <TapBox
        accessibilityLabel={joined(said, ", ")}
        onPress={() => openFile({ id, name }, { pages: wanted })}
        style={[styles.file, { borderColor: theme.border }]}
      >
        <Icon name="document-outline" size={20} color={theme.muted} />
        {!!side && <Text style={[font.subhead, { color: theme.muted }]}>Side {side.toUpperCase()}</Text>}
        <Text numberOfLines={1} ellipsizeMode="middle" style={[font.callout, styles.name, { color: theme.text }]}>
          {name}
        </Text>
        {approved ? (
          <Icon name="checkmark-circle" size={20} color={colour} />
        ) : (
          <Text style={[font.footnote, { color: colour }]}>not approved</Text>
        )}
      </TapBox>
      <PagesNote file={file} />
    </View>
  );
}

/** The pages to print, when the file has more than those. */
function partialPages({ pages = [], pageCount = 1 }: PrintFile): number[] {
  const wanted = [...new Set(pages.map(({ page }) => page))];
  return pageCount > wanted.length ? wanted : [];
}

/** Which pages of the file are this piece's. */
function PagesNote({ file }: { file: PrintFile }) {
  const theme = useTheme();
  const { pages = [], pageCount, pagesUnknown } = file;
  if (partialPages(file).length)
    return (
      <Text style={[font.subhead, styles.bold, { color: theme.warning }]}>
        Print only {pagesWords(pages)} of {pageCount}
      </Text>
    );
  if (pages.length)
    return (
      <Text style={[font.subhead, { color: theme.muted }]}>
        {pageCount ?? 1} pages: {pagesWords(pages)}
      </Text>
    );
  if (!pagesUnknown) return null;
  return (
    <Text style={[font.subhead, styles.bold, { color: theme.danger }]}>
      {pageCount ?? "Several"} pages, and nobody has said which is this part's. Check with the office before printing.
    </Text>
  );
}

const styles = StyleSheet.create({
  files: { gap: space.xs },
  file: {
    minHeight: 48,
    flexDirection: "row",
    alignItems: "center",
    gap: space.sm,
    paddingHorizontal: space.md,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.md,
  },
  name: { flex: 1 },
  bold: { fontWeight: "700" },
});
