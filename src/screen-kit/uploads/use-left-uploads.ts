import { useEffect } from "react";
import { useRpc } from "@/app-frame/reading/use-rpc";

/** Loaded when first needed: no start waits for the code of uploads. */
const leftUploads = () => require("./left-uploads") as typeof import("./left-uploads");
const pickedUploads = () => require("./pick-uploads") as typeof import("./pick-uploads");

/** Without signal nobody waits for the server to say who is signed in. */
const WAIT_FOR_SERVER = 2_000;

/** Finds what somebody has left on this phone the last time, and offers to go on with it once the server answers. */
export function useLeftUploads(signedIn: boolean): void {
  const userId = useRpc("me:get", signedIn ? {} : null).data?.userId;
  useEffect(() => {
    if (!signedIn) return;
    if (userId) {
      leftUploads().offerToGoOn(userId);
      return;
    }
    const timer = setTimeout(() => pickedUploads().findLeft(), WAIT_FOR_SERVER);
    return () => clearTimeout(timer);
  }, [signedIn, userId]);
}
