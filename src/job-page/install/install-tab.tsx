import type { InstallerLink } from "@/records/portal";
import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";
import type { JobView } from "../job-view";
import type { PhotoUploads } from "./add-photos";

interface InstallTabProps {
  view: JobView;
  installerLink?: InstallerLink;
  onSendToInstaller: () => void;
  photoUploads: PhotoUploads;
  /** Opens the page's photo viewer at one of `view.photos`. */
  onOpenPhoto: (index: number) => void;
}

/** The install days, the site and the photos. */
export function InstallTab(_props: InstallTabProps) {
  return <SectionNotBuiltYet name="Install" />;
}
