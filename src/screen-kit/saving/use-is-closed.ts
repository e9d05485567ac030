import { useEffect, useRef, useState } from "react";
import { currentSignIn } from "@/app-frame/server/session";

/** Tells work that goes on after its screen has closed, or is about to with the sign-in, that nobody sees it any more. */
export function useIsClosed(): () => boolean {
  const [signIn] = useState(currentSignIn);
  const isClosed = useRef(false);
  useEffect(() => {
    isClosed.current = false;
    return () => {
      isClosed.current = true;
    };
  }, []);
  return () => isClosed.current || signIn !== currentSignIn();
}
