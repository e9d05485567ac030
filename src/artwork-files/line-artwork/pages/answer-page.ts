import { readKey, readNow } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { PagedFile } from "@/records/artwork-pages";
import { confirm } from "@/screen-kit/dialogs";
import { editField } from "@/screen-kit/edit/edit-field";
import { checkAsSeen } from "@/screen-kit/saving/as-seen";
import { fileName } from "../artwork-words";
import { sentBackSince } from "../proofs/answer-proof";
import { answerOf } from "./page-slots";

async function fileNow(lineId: string, fileId: string): Promise<PagedFile | undefined> {
  const { files } = await readNow("artworkFiles:linePages", { lineId });
  return files.find((one) => one.fileId === fileId);
}

/** Notes that the customer has approved one page of a proof, once the user has said that they did. */
export async function approvePage(lineId: string, paged: PagedFile, page: number): Promise<void> {
  const { fileId } = paged;
  const isSure = await confirm(
    `Record that the customer approved page ${page}?`,
    `Only if they said yes to page ${page} of "${fileName(paged)}" by phone, email or in person. It shows as approved on their link, and once every page is approved the whole proof is.`,
    "Yes, they approved it",
    false,
  );
  if (!isSure) return;
  const shown = paged.answers?.[page];
  const noteIn = ({ answers }: PagedFile) => answers?.[page]?.note;
  await checkAsSeen(
    fileNow(lineId, fileId),
    (now) => answerOf(now, page) !== "changes" || (!!shown?.changes && shown.note === noteIn(now)),
    (now) => sentBackSince(noteIn(now)),
  );
  await save("artworkFiles:approve", { fileId, pages: [page] }).catch(
    didItLand(async () => {
      const file = await fileNow(lineId, fileId);
      return file && answerOf(file, page) === "approved";
    }),
  );
}

/** Asks what the customer wants changed on one page. */
export const changesOnPage = (lineId: string, paged: PagedFile, page: number): void =>
  editField({
    title: "Customer wants changes",
    label: `What did the customer ask to change on page ${page} of ${fileName(paged)}?`,
    value: paged.answers?.[page]?.note,
    path: "artworkFiles:requestChanges",
    args: { fileId: paged.fileId, pages: [page] },
    key: "note",
    record: {
      of: readKey("artworkFiles:linePages", { lineId }),
      at: ["files", paged.fileId, "answers", String(page)],
      changesMore: true,
      takesBack: paged.answers?.[page]?.approved
        ? undefined
        : { value: "approved", means: "They have approved it since" },
    },
    multiline: true,
    hint: "You're answering for the customer. That page shows on their link as sent back; the other pages keep their answers.",
  });
