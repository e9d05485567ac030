import type { FileRole } from "./file-roles";
import type { Instant } from "./time";

/** A file that came from a mailbox or a shared drive, as it is kept there. */
export interface MailedFile {
  _id: string;
  name: string;
  mimeType?: string;
  /** Its own page on the web. Whoever sent it may have written anything here. */
  webUrl?: string;
  /** It was deleted from where it was kept. */
  archived?: boolean;
}

/** A file that the server keeps on a job, a line, a venue, a certificate or a product. */
export interface StoredFile {
  _id: string;
  name: string;
  mimeType?: string;
  role?: FileRole;
  createdAt?: Instant;
  /** "user:" and the id of who added it. */
  uploadedBy?: string;
  /** The line it belongs to; a file of the job itself has none. */
  itemId?: string;
  /** Whether the server holds its content. */
  hasBytes?: boolean;
  /** A picture of it that the server has made. */
  preview?: { updatedAt?: Instant };
  hasPreview?: boolean;
  previewAt?: Instant;
  /** The line that a photo shows. */
  lineItem?: { _id: string; name: string };
  job?: { _id: string; code?: string; name: string };
  product?: { _id: string; name: string };
  description?: string;
}
