/*
 * Tells where photos were taken, with the name of the zone added from its own record.
 */
import type { photoPlacesCalls } from "../../../src/server-calls/photo-places";
import type { Answers } from "../../engine/answers";
import { entities } from "../entities/tables";
import { takenPlaces } from "./tables";

export const photoPlacesAnswers: Answers<typeof photoPlacesCalls> = {
  "photoPlaces:ofPhotos": ({ fileIds }, { see }) =>
    Object.fromEntries(
      fileIds.flatMap((fileId) => {
        const place = see(takenPlaces, fileId);
        const zone = place && see(entities, place.zoneId);
        // A photo without a stored place, or whose zone isn't found, is left out of the answer.
        return zone ? [[fileId, { ...place, zoneName: zone.name }]] : [];
      }),
    ),
};
