export type PhotoSource = "camera" | "library" | "files";

export interface PhotoUploads {
  /** Puts photos or documents on the job; without a source it asks for one. */
  addPhotos: (source?: PhotoSource) => void;
  /** How many are still on their way. */
  uploading: number;
}

/** Adding photos and install documents to a job. Nothing can be added yet. */
export const useAddPhotos = (_jobId: string): PhotoUploads => ({ addPhotos: () => {}, uploading: 0 });
