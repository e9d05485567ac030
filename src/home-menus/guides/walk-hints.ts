import type { WalkBeat } from "@/records/guides";

export const wantsTap = ({ kind }: WalkBeat): boolean => kind === "click" || kind === "type";

/** "Tap the line (it's ringed)". */
export const hintOf = ({ action = "Click it" }: WalkBeat): string => `${action.replace(/^Click/, "Tap")} (it's ringed)`;
