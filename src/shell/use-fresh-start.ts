import { useEffect, useState } from "react";
import { mayRestart, restart } from "@/app-frame/updates/restart";
import { whenActive } from "@/platform/app-state";
import { startAnew, wasClosed } from "@/platform/closed-window";
import { giveUpAsked, isStuck } from "@/platform/work-under-way";

/**
 * Whoever closes the app with a PDF, a picker or the camera open finds none of them opening afterwards, for as long as the
 * same scripts run. So these begin anew, unless something would be lost; then they may when the user next comes back. Tells
 * whether they are about to: a screen drawn before that would use up the link that has opened the app.
 */
export function useFreshStart(): boolean {
  const [isTrying, setIsTrying] = useState(() => {
    if (wasClosed()) giveUpAsked();
    return isStuck() && mayRestart();
  });
  useEffect(() => {
    if (!isTrying) return;
    const goOn = () => setIsTrying(false);
    whenActive(() => restart(startAnew).then((begins) => begins || goOn(), goOn));
  }, [isTrying]);
  return isTrying;
}
