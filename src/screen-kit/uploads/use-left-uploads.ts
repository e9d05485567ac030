import { useEffect } from "react";
import { useRpc } from "@/app-frame/reading/use-rpc";

/** Loaded when first needed: no start waits for the code of uploads. */
const leftUploads = () => require("./left-uploads") as typeof import("./left-uploads");

/** Once a sign-in: finds what somebody has left on this phone the last time, and offers to go on with it. */
export function useLeftUploads(signedIn: boolean): void {
  const userId = useRpc("me:get", signedIn ? {} : null).data?.userId;
  useEffect(() => {
    if (userId) leftUploads().offerToGoOn(userId);
  }, [userId]);
}
