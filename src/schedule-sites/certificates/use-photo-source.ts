import { useChooser } from "@/screen-kit/choosing/chooser";
import { fromChoices, isFrom } from "@/screen-kit/uploads/pick-files";

/** What a certificate takes. */
export const FILES_WANTED = { types: ["image/*", "application/pdf"] };

/** Asks where a certificate's photos come from; nothing when the user backs out. */
export function usePhotoSource() {
  const choose = useChooser();
  return async () => {
    const options = fromChoices({ filesSay: "The PDF you were sent, from Files or iCloud" });
    const source = await choose({ title: "Add to the certificate", options });
    return isFrom(source) ? source : undefined;
  };
}
