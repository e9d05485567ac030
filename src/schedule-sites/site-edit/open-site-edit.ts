import { openScreen } from "@/app-frame/opening/open-screen";

export type SitePart = "dock" | "lift" | "surface" | "booking" | "induction" | "parking" | "rules" | "zone";

export type SiteEditParams = {
  /** The venue or zone. */
  entityId: string;
  part: SitePart;
  /** Of a dock, a lift or a size: its place in the site's list, from 0. Without it a new one is added. */
  index?: string;
};

export const openSiteEdit = (params: SiteEditParams): void => openScreen("/venues/site-edit", params);
