import type { FileRole } from "@/records/file-roles";
import type { ChooserOption } from "@/screen-kit/chooser";

// The names and shapes of the kit's pickers and uploads, which aren't there yet. Once they are, `add-photos` takes
// them from the kit and this file goes.

type PhotoSource = "camera" | "library" | "files";

export interface PickedFile {
  uri: string;
  fileName?: string;
}

const SOURCES: (ChooserOption & { key: PhotoSource })[] = [
  { key: "camera", label: "Take a photo", subtitle: "With the camera" },
  { key: "library", label: "Choose photos", subtitle: "From your photo library" },
];

export const fromChoices = (_options: { files: boolean; filesSay: string }): ChooserOption[] => SOURCES;

export const isFrom = (key: string | null): key is PhotoSource => SOURCES.some((source) => source.key === key);

export async function pickFrom(_source: PhotoSource): Promise<PickedFile[]> {
  throw new Error("Adding photos isn't built yet.");
}

export async function uploadAsset(
  _file: PickedFile,
  _target: { role: FileRole; entityId: string },
  _onProgress?: (part: number) => void,
  _signal?: AbortSignal,
): Promise<string> {
  throw new Error("Adding photos isn't built yet.");
}
