/** Events that stand in the calendar by themselves, beside the jobs' dates. */
export const calendarCalls = {};
