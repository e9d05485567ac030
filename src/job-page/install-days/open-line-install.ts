import { openScreen } from "@/app-frame/opening/open-screen";

/** What the sheet that puts one line on a day is opened with; what isn't known is empty. */
export type LineInstallParams = {
  jobId: string;
  itemId: string;
  /** The line's install step. */
  stepId: string;
  name: string;
  day: string;
  dayId: string;
  /** The line's own hours. */
  from: string;
  to: string;
  /** "1" when the line has a day or hours of its own. */
  own: string;
  /** What the step is called that the line gets by being put on a day. */
  adds: string;
};

export const openLineInstall = (params: LineInstallParams): void => openScreen("/line-install", params);
