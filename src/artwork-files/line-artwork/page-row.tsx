import { StyleSheet, View } from "react-native";
import type { LinePage } from "@/records/line-files";
import { openFile } from "@/screen-kit/files/open-file";
import { Row } from "@/screen-kit/row";
import { space } from "@/screen-kit/theme";
import { fileName, pageTitle } from "./artwork-words";
import { FilePicture } from "./file-picture";
import { pagePicture } from "./page-picture";
import { ProofPill } from "./proofs/proof-pill";

/** A page of a file of the whole line that is a part's. */
export function PageRow({ linePage }: { linePage: LinePage }) {
  const { fileId: id, page, role } = linePage;
  const name = fileName(linePage);
  return (
    <View>
      <Row
        left={<FilePicture uri={pagePicture(id, page)} />}
        title={pageTitle(linePage)}
        subtitle={name}
        whole
        chevron={false}
        onPress={() => openFile({ id, name }, { pages: [page] })}
      />
      {role === "print_file" && (
        <View style={styles.pill}>
          <ProofPill proof={linePage} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  pill: { paddingHorizontal: space.lg, paddingBottom: space.md },
});
