/** `modules/sent-once` lets 32 requests to one server out at a time, and one stays free for the next save. */
export const READS_AT_ONCE = 31;
