/** "3 files haven't gone up" */
export const notGoneUp = (files: number): string =>
  files === 1 ? "1 file hasn't gone up" : `${files} files haven't gone up`;
