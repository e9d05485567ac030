import { type Row, table } from "../../engine/table";
import type { StoredEntity } from "../entities/tables";

/** A job to start others from. */
interface StoredTemplate extends Row {
  name: string;
  /** The job that it was made from. */
  fromJobId: string;
  /** Its lines and their parts, as they were then. */
  lines: StoredEntity[];
  createdAt: number;
}

export const jobTemplates = table<StoredTemplate>("template", () => []);
