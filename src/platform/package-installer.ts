import { startActivityAsync } from "expo-intent-launcher";

/** Whether this app comes from a package file, so that a newer one can take its place. */
export const isInstalledPackage = true;

const READ_ACCESS = 1;

/** Hands a package to Android's installer. Ends when the user comes back; fails when the installer doesn't open. */
export async function openInstaller(contentAddress: string): Promise<void> {
  await startActivityAsync("android.intent.action.VIEW", {
    data: contentAddress,
    type: "application/vnd.android.package-archive",
    flags: READ_ACCESS,
  });
}
