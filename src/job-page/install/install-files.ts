import { type FileRole, ROLE_WORDS } from "@/records/file-roles";
import type { StoredFile } from "@/records/files";
import type { RoleAccess } from "@/records/role-pages";

type MayAdd = Pick<RoleAccess, "addFiles" | "editJobs">;

/** What a new file of the install can be. */
const INSTALL_FILE_CHOICES = ["site_photo", "completed_photo", "loading_dock", "install_doc"] as const;
type InstallFileRole = (typeof INSTALL_FILE_CHOICES)[number];

/** Whoever goes on site adds photos; documents come from those who look after the job. */
export const mayAddDocuments = ({ addFiles, editJobs }: MayAdd) => addFiles && editJobs;

export const fileChoices = (role: MayAdd) =>
  INSTALL_FILE_CHOICES.slice(0, mayAddDocuments(role) ? undefined : 2).map((key) => ({
    key,
    label: ROLE_WORDS[key] ?? key,
  }));

export const isInstallFileRole = (key: string | null): key is InstallFileRole =>
  INSTALL_FILE_CHOICES.includes(key as InstallFileRole);

/** Pictures come off in the photo viewer, not by a long press. */
export const isPicture = ({ name, mimeType = "" }: Pick<StoredFile, "name" | "mimeType">) =>
  mimeType.startsWith("image/") || /\.(jpe?g|png|gif|webp|heic)$/i.test(name);

export const roleWords = (role?: FileRole): string | undefined => role && ROLE_WORDS[role];

/** Under a photo: what it shows, else what it is. */
export const photoCaption = ({ lineItem, role }: Pick<StoredFile, "lineItem" | "role">) =>
  lineItem?.name ?? roleWords(role);
