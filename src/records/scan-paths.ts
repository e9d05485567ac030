/** Where the codes of printed sheets lead to on the business's server: a job's, and a line's. */
export const jobScanPath = (id: string): string => `/app/scan/job/${encodeURIComponent(id)}`;
export const lineScanPath = (id: string): string => `/app/scan/${encodeURIComponent(id)}`;
