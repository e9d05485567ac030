import { viewInItsApp } from "./view-intent";

/** Whether this app comes from a package file, so that a newer one can take its place. */
export const isInstalledPackage = true;

/** Hands a package to Android's installer. Ends when the user comes back; fails when the installer doesn't open. */
export const openInstaller = (contentAddress: string): Promise<void> =>
  viewInItsApp(contentAddress, "application/vnd.android.package-archive");
