import type { TakenPlace } from "@/records/taken-places";
import { answers, listOf, query, text } from "./call";

/** Where in a room photos were taken. */
export const photoPlacesCalls = {
  /** By the photos' ids; one that nobody can place isn't among them. */
  "photoPlaces:ofPhotos": query({ fileIds: listOf(text) }, answers<Partial<Record<string, TakenPlace>>>()),
};
