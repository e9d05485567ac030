import { useRpc } from "@/app-frame/reading/use-rpc";
import { upTo } from "@/records/artwork-pages";
import { LongRows } from "@/screen-kit/lists/long-rows";
import { Section } from "@/screen-kit/section";
import { TextAction } from "@/screen-kit/text-action";
import { fileName } from "../artwork-words";
import { useFileActions } from "../use-file-actions";
import { type MayAnswer, PagePlanRow, type PagesOfFileProps } from "./page-plan-row";
import { usePickPreset } from "./set-pages";

/** What each page of a line's files is, and what the customer said of it. */
export function LinePages({ lineId, ...may }: MayAnswer & { lineId: string }) {
  const map = useRpc("artworkFiles:linePages", { lineId }).data;
  const actions = useFileActions();
  return map?.files.map((file) => <PagesOfFile key={file.fileId} file={file} map={map} actions={actions} {...may} />);
}

function PagesOfFile(props: PagesOfFileProps) {
  const { file, map, actions, canSay } = props;
  const { fileId, pages, presets = [], said } = file;
  const pickPreset = usePickPreset(map);
  const setAll = () => actions.run(fileId, () => pickPreset(file));
  return (
    <Section
      title={`${pages} pages of ${fileName(file)}`}
      oneLine
      action={
        canSay && (presets.length > 0 || said) ? (
          <TextAction label="Set all" busy={actions.busy.includes(fileId)} onPress={setAll} />
        ) : null
      }
    >
      <LongRows
        data={upTo(pages)}
        keyExtractor={String}
        renderItem={({ item }) => <PagePlanRow page={item} {...props} />}
      />
    </Section>
  );
}
