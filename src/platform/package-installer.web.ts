/** The preview is a page: there is no package to replace. */
export const isInstalledPackage = false;

export const openInstaller = async (_contentAddress: string): Promise<void> => {
  throw new Error("A browser installs no packages.");
};
