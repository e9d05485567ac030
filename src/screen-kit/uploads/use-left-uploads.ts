import { useEffect } from "react";
import { useRpc } from "@/app-frame/reading/use-rpc";

/** Loaded when first needed: no start waits for the code of uploads. */
const leftUploads = () => require("./left-uploads") as typeof import("./left-uploads");

/** Finds what somebody has left on this phone the last time, and offers to go on with it once the server answers. */
export function useLeftUploads(signedIn: boolean): void {
  const userId = useRpc("me:get", signedIn ? {} : null).data?.userId;
  useEffect(() => {
    if (signedIn) leftUploads().findLeft();
  }, [signedIn]);
  useEffect(() => {
    if (userId) leftUploads().offerToGoOn(userId);
  }, [userId]);
}
