import { useRole } from "@/app-frame/roles";
import { useRpc } from "@/app-frame/use-rpc";
import { EmailPhotos } from "@/artwork-files/email-photos/email-photos";
import { Empty, Loading, Problem } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { TextAction } from "@/screen-kit/text-action";
import type { JobView } from "../job-view";
import type { PhotoUploads } from "./add-photos";
import { InstallDocuments } from "./install-documents";
import { PhotoGrid } from "./photo-grid";
import { UploadNotice } from "./upload-notice";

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
        action={
          <TextAction label="Add" accessibilityLabel="Add photos" icon="add" onPress={() => uploads.addPhotos()} />
        }
      >
        <UploadNotice uploads={uploads} />
        {photos.length > 0 ? (
          <PhotoGrid photos={photos} onOpen={onOpenPhoto} />
        ) : (
          <NoPhotos jobId={job._id} uploading={uploads.uploading} />
        )}
      </Section>
      {(addFiles || editJobs) && <EmailPhotos jobId={job._id} />}
      {installDocuments.length > 0 && <InstallDocuments documents={installDocuments} />}
    </>
  );
}

/** The photos may also be still on their way to the phone, or to the server. */
function NoPhotos({ jobId, uploading }: { jobId: string; uploading: number }) {
  const { data, error, refetch } = useRpc("artworkFiles:forEntity", { entityId: jobId });
  if (!data) return error ? <Problem error={error} retry={refetch} /> : <Loading />;
  return (
    <Empty
      icon="images-outline"
      title={uploading > 0 ? `Uploading ${uploading}…` : "No photos yet"}
      body="Site photos before the job, and photos of the finished install."
    />
  );
}
