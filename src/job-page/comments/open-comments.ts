import { openScreen } from "@/app-frame/opening/open-screen";

export type CommsParams = {
  jobId: string;
  /** The conversation to show; without one, a new one is written. */
  threadId?: string;
  /** The line that a new one is about; without one, the whole job. */
  lineId?: string;
};

/** Opens a conversation about a job, or the form that starts one. */
export const openComments = (params: CommsParams) => openScreen("/jobs/comms", params);
