/** What quotes, invoices and job sheets say, and how they look. */
export const documentsCalls = {};
