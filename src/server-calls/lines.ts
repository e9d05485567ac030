/** The lines of jobs: adding, ordering, pricing and copying them. */
export const linesCalls = {};
