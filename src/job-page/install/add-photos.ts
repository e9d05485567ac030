export type PhotoSource = "camera" | "library" | "files";

export interface PhotoUploads {
  /** Puts photos or documents on the job; without a source it asks for one. */
  addPhotos: (source?: PhotoSource) => void;
  /** How many are still on their way. */
  uploading: number;
  underWay?: UploadUnderWay;
  /** How many were picked and aren't on the job, since the upload failed or was stopped. */
  left: number;
  goOn: () => void;
  leaveOut: () => void;
}

export interface UploadUnderWay {
  /** The one that is going up, counted from 1. */
  place: number;
  total: number;
  /** How much of it has gone, up to 1. */
  part: number;
  stop: () => void;
}

export const useAddPhotos = (_jobId: string): PhotoUploads => ({
  ...{ addPhotos: () => {}, uploading: 0, left: 0 },
  ...{ goOn: () => {}, leaveOut: () => {} },
});
