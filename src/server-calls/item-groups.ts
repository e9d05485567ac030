/** The headings among a job's lines. */
export const itemGroupsCalls = {};
