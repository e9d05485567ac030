import { useEffect, useState } from "react";
import { whenActive } from "@/platform/app-state";
import { startAnew, wasClosed } from "@/platform/closed-window";
import { isOnlyAsked } from "@/platform/work-under-way";

/**
 * Whoever closes the app with a PDF, a picker or the camera open finds none of them opening afterwards, for as long as the
 * same scripts run. So these begin anew, unless that would lose something typed or something that is being sent. Tells
 * whether they are about to: a screen drawn before that would use up the link that has opened the app.
 */
export function useFreshStart(): boolean {
  const [isStuck, setIsStuck] = useState(() => wasClosed() && isOnlyAsked());
  useEffect(() => {
    if (isStuck) whenActive(() => startAnew().catch(() => setIsStuck(false)));
  }, [isStuck]);
  return isStuck;
}
