/*
 * Keeps the files that are filed on a record, with some samples of its own joined to those
 * attached to artwork. Both sources fill one table, so their ids mustn't clash.
 */
import type { FiledFile } from "../../../src/records/entities";
import type { MailedFile } from "../../../src/records/files";
import type { Business } from "../../engine/business";
import { table } from "../../engine/table";
import { attachedFiles } from "../artwork/sample";

/** A file from a mailbox or a shared drive, with the record that it is filed on. */
interface StoredFiledFile extends FiledFile, MailedFile {
  filedOn: string;
  /** The e-mail that has brought it. */
  threadId?: string;
}

/**
 * The permit and the old measurements share a thread, so one e-mail has brought more than one
 * file. The plan has a web address and a type where the others have just a name, and one file is
 * archived.
 */
const sampleFiles = ({ past }: Business): StoredFiledFile[] => [
  {
    _id: "file-permit",
    name: "Footpath permit.pdf",
    _creationTime: past(-2, "16:40"),
    filedOn: "job-1042",
    threadId: "thread-permit",
  },
  {
    _id: "file-brand",
    name: "Brightwater brand guidelines version 7 FINAL final (use this one, not the one from March).pdf",
    _creationTime: past(-19, "10:02"),
    filedOn: "job-1042",
  },
  {
    _id: "file-plan",
    name: "Who does what on the day",
    mimeType: "application/vnd.google-apps.document",
    webUrl: "https://documents.example/who-does-what",
    _creationTime: past(-6, "14:30"),
    filedOn: "job-1042",
  },
  {
    _id: "file-measures",
    name: "Old measurements.docx",
    archived: true,
    _creationTime: past(-21, "09:00"),
    filedOn: "job-1042",
    threadId: "thread-permit",
  },
  {
    _id: "file-sponsors",
    name: "Sponsors.xlsx",
    _creationTime: past(0, "07:55"),
    filedOn: "job-1043",
    threadId: "thread-summit",
  },
];

/**
 * The last function decides by role what is handed out: without jobFiles a file turns into
 * undefined, which files:get treats as not found among the filed ones.
 */
export const filedFiles = table<StoredFiledFile>(
  "file",
  (business) => [...sampleFiles(business), ...attachedFiles(business)],
  (file, { role }) => (role.jobFiles ? file : undefined),
);
