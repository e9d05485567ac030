import { askForMedia, mediaAnswer } from "./media.web";

export const microphoneAllowed = async (): Promise<boolean> => (await mediaAnswer("microphone")) === "allowed";

export const askForMicrophone = () => askForMedia("microphone");
