import { Empty } from "../screen-states";

/** For a screen about a job's lines that was opened without one. */
export const NoJob = () => <Empty icon="briefcase-outline" title="Which job?" body="Open this from the job's items." />;
