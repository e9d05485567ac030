import type { PickedFile } from "./picked-file";

/** The browser hands photos over ready to go. */
export const packPhoto = async (photo: PickedFile): Promise<PickedFile> => photo;
