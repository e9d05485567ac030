import type { ArtworkSuggestion } from "../../../src/records/incoming-artwork";
import type { Row } from "../../engine/table";

type Told = "kind" | "name" | "path" | "fileId" | "url" | "service" | "folder" | "from" | "receivedAt";

/** What came in with a customer's e-mail. It stays here, so that it is offered again when it is taken off its line. */
export interface Incoming extends Row, Pick<ArtworkSuggestion, Told> {
  jobId: string;
  /** The e-mail, where it is still known. */
  threadId?: string;
  /** Files in a zip, or behind a link. */
  holds?: string[];
  /** The line that the assistant thinks of, where the name says nothing. */
  guessId?: string;
  /** The link asks for a password, so only a person can open it. */
  isLocked?: boolean;

  /** The file on a line that was made of it. */
  placedAs?: string;
  /** The zip was opened, the link downloaded, or somebody said that it is no artwork. */
  isDone?: boolean;
  /** Who downloaded it. */
  doneBy?: string;
}
