import { StyleSheet, View } from "react-native";
import type { ArtworkFile } from "@/records/line-files";
import { openFile } from "@/screen-kit/files/open-file";
import { photoSrc } from "@/screen-kit/files/photo-src";
import { Row } from "@/screen-kit/row";
import { space } from "@/screen-kit/theme";
import { useNow } from "@/screen-kit/use-now";
import { fileFacts, fileName } from "./artwork-words";
import { FilePicture } from "./file-picture";
import { CheckActions } from "./proofs/check-actions";
import { ProofNext } from "./proofs/proof-next";
import { ProofPill } from "./proofs/proof-pill";
import { proofState } from "./proofs/proof-state";
import type { LineArtworkView } from "./use-line-artwork";

interface FileRowProps {
  file: ArtworkFile;
  /** The line or part that it is on. */
  itemId: string;
  view: LineArtworkView;
}

/** A file of a line, and what there is to do about it. */
export function FileRow({ file, itemId, view }: FileRowProps) {
  const { _id: id, mimeType, preview, role, check } = file;
  const now = useNow();
  const name = fileName(file);
  const isProof = role === "print_file";
  return (
    <View>
      <Row
        left={<FilePicture uri={preview && photoSrc(file)} />}
        title={name}
        subtitle={fileFacts(file, now)}
        whole
        right={isProof && <ProofPill proof={file} />}
        rightLabel={isProof ? proofState(file).label : undefined}
        chevron={false}
        onPress={() => openFile({ id, name, mimeType })}
      />
      {(isProof || check) && (
        <View style={styles.blocks}>
          {check && <CheckActions check={check} view={view} />}
          {isProof && <ProofNext file={file} itemId={itemId} view={view} />}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  blocks: { gap: space.md, paddingHorizontal: space.lg, paddingBottom: space.lg },
});
