import { refreshReads } from "@/app-frame/query-cache";
import type { PickedFile } from "@/platform/picked-file";
import { uploadCertificatePhoto } from "@/screen-kit/uploads/upload";
import { uploadQueues } from "@/screen-kit/uploads/upload-queue";

/** The photos on their way to each certificate. They go on when its screen has closed. */
export const uploadsOf = uploadQueues<PickedFile>({
  send: uploadCertificatePhoto,
  afterwards: refreshReads,
});
