import { openScreen } from "@/app-frame/opening/open-screen";

export type PickVenueParams = {
  /** The job that is to be put there; without one the venue's page opens. */
  jobId?: string;
  /** What the search starts with. */
  text?: string;
};

export const openPickVenue = (params: PickVenueParams): void => openScreen("/venues/pick", params);
