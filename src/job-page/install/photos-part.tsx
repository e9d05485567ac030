import { useRpc } from "@/app-frame/reading/use-rpc";
import { useRole } from "@/app-frame/roles";
import { EmailPhotos } from "@/artwork-files/email-photos/email-photos";
import { Loaded } from "@/screen-kit/loaded";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { TextAction } from "@/screen-kit/text-action";
import { UploadNotice } from "@/screen-kit/uploads/upload-notice";
import type { JobView } from "../job-view";
import { InstallDocuments } from "./install-documents";
import { PhotoGrid } from "./photo-grid";
import type { PhotoUploads } from "./use-add-photos";

interface PhotosPartProps {
  view: JobView;
  uploads: PhotoUploads;
  onOpenPhoto: (index: number) => void;
}

/** Photos of the site and of the finished install, and the documents that the crew needs. */
export function PhotosPart({ view, uploads, onOpenPhoto }: PhotosPartProps) {
  const { job, photos, installDocuments } = view;
  const { addFiles, editJobs } = useRole();
  return (
    <>
      <Section
        plain
        title={photos.length > 0 ? `Photos (${photos.length})` : "Photos"}
        action={<TextAction label="Add" icon="add" busy={uploads.adding} onPress={() => uploads.addPhotos()} />}
      >
        <UploadNotice uploads={uploads} />
        {photos.length > 0 ? (
          <PhotoGrid photos={photos} onOpen={onOpenPhoto} />
        ) : (
          <NoPhotos jobId={job._id} underWay={uploads.underWay} />
        )}
      </Section>
      {(addFiles || editJobs) && <EmailPhotos jobId={job._id} />}
      {installDocuments.length > 0 && <InstallDocuments jobId={job._id} documents={installDocuments} />}
    </>
  );
}

/** The photos may also be still on their way to the phone, or to the server. */
function NoPhotos({ jobId, underWay }: { jobId: string; underWay: PhotoUploads["underWay"] }) {
  return (
    <Loaded read={useRpc("artworkFiles:forEntity", { entityId: jobId })}>
      {() => (
        <Empty
          icon="images-outline"
          title={underWay ? `Uploading ${underWay.total - underWay.number + 1}…` : "No photos yet"}
          body="Site photos before the job, and photos of the finished install."
        />
      )}
    </Loaded>
  );
}
