import type { StoredFile } from "@/records/files";
import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface PhotoViewerProps {
  photos: StoredFile[];
  /** Which one to start at; the viewer is closed without it. */
  index?: number;
  onClose: () => void;
  /** Lets the user say which line of the job a photo shows. */
  jobId?: string;
  onOpenJob?: (id: string) => void;
  onOpenProduct?: (id: string) => void;
  removable?: boolean;
}

/** Photos over the whole screen, to swipe through. */
export function PhotoViewer({ photos, index }: PhotoViewerProps) {
  return index !== undefined && photos.length > 0 && <SectionNotBuiltYet name="Photos" />;
}
