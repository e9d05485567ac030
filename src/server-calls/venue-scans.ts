/** Scans of rooms. */
export const venueScansCalls = {};
