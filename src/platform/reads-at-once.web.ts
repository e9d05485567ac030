/** Browsers have six connections to a server, and one stays free for the next save. */
export const READS_AT_ONCE = 5;
