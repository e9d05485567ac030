import { useEffect, useRef } from "react";

/** Tells work that goes on after its screen has closed that nobody sees it any more. */
export function useIsClosed(): () => boolean {
  const isClosed = useRef(false);
  useEffect(() => {
    isClosed.current = false;
    return () => {
      isClosed.current = true;
    };
  }, []);
  return () => isClosed.current;
}
