import { useRpc } from "@/app-frame/reading/use-rpc";

/** The user's first tasks; with `ifShown` only while they stand on Home. */
export const useGettingStarted = (args: { ifShown?: true } = {}) => useRpc("gettingStarted:mine", args);
