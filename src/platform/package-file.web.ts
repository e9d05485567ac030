/** The preview never gets as far as these: it has no package to replace. */
export const freeSpace = (): number => 0;

export const keptPackage = (_build: number): { bytes: number; contentAddress: string } | undefined => undefined;

export const deletePackages = (): void => {};

export const downloadPackage = async (
  _address: string,
  _build: number,
  _options: { onProgress: (bytes: number, total: number) => void; signal: AbortSignal },
): Promise<void> => {
  throw new Error("A browser installs no packages.");
};
