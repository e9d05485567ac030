import { keepBlob } from "./picked-blobs.web";
import type { PickedFile } from "./picked-file";
import { countAsUnderWay } from "./work-under-way";

interface Wanted {
  /** MIME types joined by commas. */
  accept: string;
  multiple: boolean;
  /** On a phone's browser: straight to the camera. */
  capture?: boolean;
}

/** The browser's own question for files; none when the user backs out. */
export const askForFiles = (wanted: Wanted): Promise<PickedFile[]> => countAsUnderWay(ask(wanted));

function ask({ accept, multiple, capture }: Wanted): Promise<PickedFile[]> {
  return new Promise((resolve) => {
    const input = Object.assign(document.createElement("input"), { type: "file", accept, multiple });
    if (capture) input.setAttribute("capture", "environment");
    input.addEventListener("change", () => resolve([...(input.files ?? [])].map(toPickedFile)));
    input.addEventListener("cancel", () => resolve([]));
    input.click();
  });
}

const toPickedFile = (file: File): PickedFile => ({
  uri: keepBlob(file),
  fileName: file.name,
  fileSize: file.size,
  mimeType: file.type || undefined,
  width: 0,
  height: 0,
});
