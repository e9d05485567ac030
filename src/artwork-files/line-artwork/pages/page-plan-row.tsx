import { ActivityIndicator } from "react-native";
import type { PagedFile, PageMap } from "@/records/artwork-pages";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { Pill } from "@/screen-kit/pill";
import { Row } from "@/screen-kit/row";
import { useAction } from "@/screen-kit/use-action";
import { FilePicture } from "../file-picture";
import { pagePicture } from "../page-picture";
import type { FileActions } from "../use-file-actions";
import { approvePage, changesOnPage } from "./answer-page";
import { answerOf, pageIs, slotsOfPage } from "./page-slots";
import { usePickPage } from "./set-pages";

const ANSWERS = {
  approved: { label: "Approved", tone: "success" },
  changes: { label: "Changes", tone: "danger" },
  none: { label: "Waiting", tone: "neutral" },
} as const;

export interface MayAnswer {
  /** Say what the pages are. */
  canSay: boolean;
  /** Answer for the customer. */
  canApprove: boolean;
}

export interface PagesOfFileProps extends MayAnswer {
  file: PagedFile;
  map: PageMap;
  actions: FileActions;
}

/** What one page of a file is; a tap changes that, or notes what the customer said of it. */
export function PagePlanRow({ page, ...props }: PagesOfFileProps & { page: number }) {
  const { file, map, actions, canSay, canApprove } = props;
  const { fileId, role, said, answers } = file;
  const tapPage = useTapPage(props);
  const isProof = role === "print_file";
  const answer = answerOf(file, page);
  const note = answer === "changes" && answers?.[page]?.note;
  const unsaid = !said && canSay ? "Read from the page count. Tap to change it." : undefined;
  const pill = isProof && slotsOfPage(file, page).length > 0 && ANSWERS[answer ?? "none"];
  // Only one page at a time changes, since each change is made to all that is known of the others.
  const { run, busy } = useAction(async () => {
    if (!actions.busy.length) await actions.run(fileId, () => tapPage(page));
  });
  return (
    <Row
      left={<FilePicture uri={pagePicture(fileId, page)} />}
      title={`Page ${page} is: ${pageIs(file, page, map.parts)}`}
      subtitle={note ? `Changes: ${note}` : unsaid}
      whole={!!note}
      right={busy ? <ActivityIndicator /> : pill && <Pill {...pill} />}
      rightLabel={pill ? pill.label : undefined}
      chevron={false}
      onPress={canSay || (canApprove && isProof) ? run : undefined}
    />
  );
}

function useTapPage({ file, map, canSay, canApprove }: PagesOfFileProps) {
  const choose = useChooser();
  const pickPage = usePickPage(map);
  return async (page: number): Promise<void> => {
    if (!canApprove || file.role !== "print_file") return pickPage(file, page);
    const picked = await choose({
      title: `Page ${page}`,
      options: [
        ...(answerOf(file, page) === "approved" ? [] : [{ key: "approve", label: "Customer approved this page" }]),
        { key: "changes", label: "Customer wants changes on this page" },
        ...(canSay ? [{ key: "say", label: "Say what this page is" }] : []),
      ],
    });
    if (picked === "approve") await approvePage(map.lineId, file, page);
    if (picked === "changes") changesOnPage(map.lineId, file, page);
    if (picked === "say") await pickPage(file, page);
  };
}
