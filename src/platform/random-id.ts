import { randomUUID } from "expo-crypto";

/** An id that nobody else has or can guess. */
export const randomId = (): string => randomUUID();
