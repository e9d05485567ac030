import type { PickedFile } from "@/platform/picked-file";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { fromChoices, isFrom, pickFrom } from "@/screen-kit/uploads/pick-files";

const WANTED = { types: ["image/*", "application/pdf"] };

/** Asks where a certificate's photos come from and has them picked; none when the user backs out. */
export function usePickPhotos() {
  const choose = useChooser();
  return async (): Promise<PickedFile[]> => {
    const options = fromChoices({ filesSay: "The PDF you were sent, from Files or iCloud" });
    const source = await choose({ title: "Add to the certificate", options });
    return isFrom(source) ? pickFrom(source, WANTED) : [];
  };
}
