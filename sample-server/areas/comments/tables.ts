import { table } from "../../engine/table";
import type { StoredComment } from "./rows";
import { sampleComments } from "./sample";

/** Every member of staff reads all of them. */
export const comments = table<StoredComment>("comment", sampleComments);
