/** The numbers of jobs, quotes and invoices. */
export const numbersCalls = {};
