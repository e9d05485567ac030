import { useRole } from "@/app-frame/roles";
import type { FileRole } from "@/records/file-roles";
import type { PartFiles } from "@/records/line-files";
import { type ChooserOption, useChooser } from "@/screen-kit/choosing/chooser";
import { fromChoices, isFrom } from "@/screen-kit/uploads/pick-files";
import { pickUploads } from "@/screen-kit/uploads/pick-uploads";
import { useUploads } from "@/screen-kit/uploads/use-uploads";
import { useAction } from "@/screen-kit/use-action";
import { partChoices } from "./artwork-words";

/** The customer's artwork, or the proof that is made from it. */
const KINDS: (ChooserOption & { key: FileRole })[] = [
  { key: "source_artwork", label: "Artwork", subtitle: "What the customer sent: a logo, a sketch, a photo" },
  { key: "print_file", label: "Print file", subtitle: "The proof the customer approves, ready to print" },
];

/** Adding files to a line or to one of its parts. What was picked stays on the phone until it is there. */
export function useAddArtwork(lineId: string, name: string, parts: readonly PartFiles[]) {
  const { addFiles } = useRole();
  const choose = useChooser();
  const uploads = useUploads(lineId, "on the line");
  const adding = useAction(async () => {
    const itemId = parts.length
      ? await choose({ title: "Which part is it for?", options: partChoices(parts, lineId) })
      : lineId;
    if (!itemId) return;
    const kind = addFiles ? await choose({ title: "What are you adding?", options: KINDS }) : "print_file";
    const role = KINDS.find(({ key }) => key === kind)?.key;
    if (!role) return;
    const source = await choose({ title: "Where from?", options: fromChoices() });
    if (!isFrom(source)) return;
    await pickUploads({ at: lineId, name, to: { role, itemId } }, source);
  });
  return { uploads, add: adding.run, busy: adding.busy || uploads.isSending };
}
