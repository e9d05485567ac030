import { router } from "expo-router";
import { routeTexts } from "@/screen-kit/route-texts";

export type PickVenueParams = {
  /** The job that is to be put there; without one the venue's page opens. */
  jobId?: string;
  /** What the search starts with. */
  text?: string;
};

export const openPickVenue = (params: PickVenueParams): void =>
  router.push({ pathname: "/venues/pick", params: routeTexts(params) });
