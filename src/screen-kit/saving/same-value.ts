import { hashKey } from "@tanstack/react-query";

/** Whether two values of a record say the same, also when they are lists or records themselves. */
export const isSameValue = (one: unknown, other: unknown): boolean => hashKey([one]) === hashKey([other]);
