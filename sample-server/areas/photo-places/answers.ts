import type { photoPlacesCalls } from "../../../src/server-calls/photo-places";
import type { Answers } from "../../engine/answers";

export const photoPlacesAnswers: Answers<typeof photoPlacesCalls> = {};
