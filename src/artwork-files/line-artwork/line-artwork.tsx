import { StyleSheet, View } from "react-native";
import { useRole } from "@/app-frame/roles";
import { ScriptButtons } from "@/conversations/scripts/script-buttons";
import { Loaded } from "@/screen-kit/loaded";
import { Section } from "@/screen-kit/section";
import { TextAction } from "@/screen-kit/text-action";
import { space } from "@/screen-kit/theme";
import { UploadNotice } from "@/screen-kit/uploads/upload-notice";
import { sum } from "@/words/sum";
import { artworkGroups, hasSeveralPages, lineIn } from "./artwork-groups";
import { GroupRows } from "./group-rows";
import { NoArtwork } from "./no-artwork";
import { LinePages } from "./pages/line-pages";
import { PagesHintCard } from "./pages/pages-hint-card";
import { useAddArtwork } from "./use-add-artwork";
import { type LineArtworkView, useLineArtwork } from "./use-line-artwork";

interface LineArtworkProps {
  /** A line, or a part of one. */
  lineId: string;
  jobId: string;
}

/** The customer's artwork of a line, and its print files with their proofs. */
export function LineArtwork({ lineId, jobId }: LineArtworkProps) {
  const { view, waitsFor } = useLineArtwork(lineId, jobId);
  return (
    <>
      {view ? (
        <ArtworkAndProofs view={view} />
      ) : (
        <Section title={TITLE} plain>
          <Loaded<unknown> read={waitsFor}>{() => null}</Loaded>
        </Section>
      )}
      <ScriptButtons on="line" itemId={lineId} />
    </>
  );
}

const TITLE = "Artwork and proofs";

function ArtworkAndProofs({ view }: { view: LineArtworkView }) {
  const { lineId, items, own } = view;
  const { addFiles, addPrintFiles, approveProofs } = useRole();
  const line = lineIn(items, lineId);
  const { uploads, add, busy } = useAddArtwork(lineId, line?.name || "the line", line?.parts ?? []);
  const groups = artworkGroups(items, lineId, own);
  const count = sum(groups.map(({ pages, files }) => pages.length + files.length));
  const addLabel = addFiles ? "Add artwork" : "Add a print file";
  return (
    <Section
      plain
      title={count ? `${TITLE} (${count})` : TITLE}
      action={
        addPrintFiles && <TextAction label="Add" accessibilityLabel={addLabel} icon="add" busy={busy} onPress={add} />
      }
    >
      <View style={styles.blocks}>
        <UploadNotice uploads={uploads} title={uploadWords(uploads)} />
        {addFiles && line?.pagesHint && <PagesHintCard hint={line.pagesHint} view={view} />}
        {(addFiles || approveProofs) && hasSeveralPages(line) && (
          <LinePages lineId={lineId} canSay={addFiles} canApprove={approveProofs} />
        )}
        {groups.map((group) => (
          <GroupRows key={group.itemId} group={group} view={view} />
        ))}
        {!count && (
          <NoArtwork notNeeded={line?.noArtwork} label={addLabel} onAdd={addPrintFiles ? add : undefined} busy={busy} />
        )}
      </View>
    </Section>
  );
}

/** "Uploading 3 files…" */
function uploadWords({ underWay }: ReturnType<typeof useAddArtwork>["uploads"]): string | undefined {
  if (!underWay) return undefined;
  const { number, total, name } = underWay;
  const left = total - number + 1;
  return `Uploading ${left > 1 || !name ? `${left} file${left === 1 ? "" : "s"}` : name}…`;
}

const styles = StyleSheet.create({
  blocks: { gap: space.lg },
});
