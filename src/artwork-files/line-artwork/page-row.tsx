import type { LinePage } from "@/records/line-files";
import { openFile } from "@/screen-kit/files/open-file";
import { Row } from "@/screen-kit/row";
import { fileName, pageTitle } from "./artwork-words";
import { FilePicture } from "./file-picture";
import { pagePicture } from "./page-picture";
import { ProofPill } from "./proofs/proof-pill";
import { proofState } from "./proofs/proof-state";

/** A page of a file of the whole line that is a part's. */
export function PageRow({ linePage }: { linePage: LinePage }) {
  const { fileId: id, page, role } = linePage;
  const name = fileName(linePage);
  const isProof = role === "print_file";
  return (
    <Row
      left={<FilePicture uri={pagePicture(id, page)} />}
      title={pageTitle(linePage)}
      subtitle={name}
      whole
      right={isProof && <ProofPill proof={linePage} />}
      rightLabel={isProof ? proofState(linePage).label : undefined}
      chevron={false}
      onPress={() => openFile({ id, name }, { pages: [page] })}
    />
  );
}
