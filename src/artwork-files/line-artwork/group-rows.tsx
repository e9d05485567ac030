import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import type { ArtworkGroup } from "./artwork-groups";
import { FileRow } from "./file-row";
import { PageRow } from "./page-row";
import type { LineArtworkView } from "./use-line-artwork";

/** What the line itself has on it, or one of its parts. */
export const GroupRows = ({ group, view }: { group: ArtworkGroup; view: LineArtworkView }) => (
  <Section title={group.title}>
    <Rows>
      {group.pages.map((linePage) => {
        const { fileId, page, side, copy } = linePage;
        return <PageRow key={[fileId, page, side, copy].join()} linePage={linePage} />;
      })}
      {group.files.map((file) => (
        <FileRow key={file._id} file={file} itemId={group.itemId} view={view} />
      ))}
    </Rows>
  </Section>
);
