import { shareAsync } from "expo-sharing";
import type { FetchedFile } from "./download-types";
import { countAsAsked } from "./work-under-way";

/** The phone's share sheet with a file. Ends when it closes; closing it without sharing is no failure. */
export const openShareSheet = (file: FetchedFile, title: string, mimeType?: string): Promise<void> =>
  countAsAsked(shareAsync(file.address, { dialogTitle: title, mimeType }));
