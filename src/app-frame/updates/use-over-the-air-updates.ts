import { usePathname } from "expo-router";
import { useEffect } from "react";
import { TAB_PATHS } from "@/app-frame/menu/bar-screens";
import { goTo } from "@/app-frame/opening/open-screen";
import { deleteItemAsync, getItemAsync, setItemAsync } from "@/app-frame/server/secure-store";
import { onAppState } from "@/platform/app-state";
import { startAnew } from "@/platform/closed-window";
import { isKeyboardUp } from "@/platform/keyboard";
import { fetchUpdate, restartApp, takesUpdates } from "@/platform/over-the-air";
import { isStuck, isWorkUnderWay } from "@/platform/work-under-way";
import { restart } from "./restart";

/** The tab to go back to after a restart. */
const REOPEN_KEY = "zovri.reopen-tab";

/** Whether a new update lies on the phone; it is used from the next restart on. */
let isFetched = false;
let currentPath = "/";

/**
 * Fetches new screens and logic quietly, and restarts into them when the user comes back to the app on the root of a
 * tab, which then opens again. So do scripts that open nothing more, if they couldn't begin anew at the start.
 */
export function useOverTheAirUpdates(signedIn: boolean): void {
  const path = usePathname();
  useEffect(() => {
    currentPath = path;
  }, [path]);
  useEffect(() => (takesUpdates || isStuck() ? watchForUpdates() : undefined), []);
  useEffect(() => {
    if (signedIn) reopenTab().catch(() => {});
  }, [signedIn]);
}

function watchForUpdates(): () => void {
  let hasLeft = false;
  let leftForWork = false;
  lookForUpdate();
  return onAppState((state) => {
    if (state === "away") {
      hasLeft = true;
      leftForWork = isWorkUnderWay();
      return;
    }
    if (!hasLeft) return;
    hasLeft = false;
    const begin = isFetched ? restartApp : isStuck() ? startAnew : undefined;
    if (!isFetched) lookForUpdate();
    // The camera, a picker or a question of the phone's own also sends the app away, and its answer comes back here.
    if (begin && !leftForWork && TAB_PATHS.includes(currentPath)) restartOn(currentPath, begin).catch(() => {});
  });
}

const lookForUpdate = () =>
  takesUpdates &&
  fetchUpdate().then(
    (isNew) => {
      isFetched ||= isNew;
    },
    () => {},
  );

async function restartOn(path: string, begin: () => Promise<void>): Promise<void> {
  const beginHere = async () => {
    await setItemAsync(REOPEN_KEY, path);
    await begin();
  };
  // By then somebody may be typing what to look for.
  await restart(beginHere, () => currentPath === path && !isKeyboardUp());
}

async function reopenTab(): Promise<void> {
  const path = await getItemAsync(REOPEN_KEY);
  if (!path) return;
  await deleteItemAsync(REOPEN_KEY);
  if (path !== "/" && TAB_PATHS.includes(path)) goTo(path as "/jobs");
}
