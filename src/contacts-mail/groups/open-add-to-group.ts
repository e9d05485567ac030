import { openScreen } from "@/app-frame/opening/open-screen";

export type AddToGroupParams = {
  groupId: string;
  /** "person", or companies. */
  kind: string;
  /** The ids of those who are in it already, joined by commas. */
  exclude: string;
};

export const openAddToGroup = (params: AddToGroupParams): void => openScreen("/groups/add", params);
