/** The business's own views of how far its jobs are. */
export const progressCalls = {};
