import { usePathname } from "expo-router";
import { useEffect } from "react";
import { TAB_PATHS } from "@/app-frame/menu/bar-screens";
import { goTo } from "@/app-frame/opening/open-screen";
import { deleteItemAsync, getItemAsync, setItemAsync } from "@/app-frame/server/secure-store";
import { onAppState } from "@/platform/app-state";
import { fetchUpdate, restartApp, takesUpdates } from "@/platform/over-the-air";
import { isWorkUnderWay } from "@/platform/work-under-way";

/** The tab to go back to after a restart. */
const REOPEN_KEY = "zovri.reopen-tab";

/** Whether a new update lies on the phone; it is used from the next restart on. */
let isFetched = false;
let currentPath = "/";

/**
 * Fetches new screens and logic quietly, and restarts into them when the user comes back to the app on the root of a
 * tab, which then opens again.
 */
export function useOverTheAirUpdates(signedIn: boolean): void {
  const path = usePathname();
  useEffect(() => {
    currentPath = path;
  }, [path]);
  useEffect(() => (takesUpdates ? watchForUpdates() : undefined), []);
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
    // The camera, a picker or a question of the phone's own also sends the app away, and its answer comes back here.
    const mayRestart = !leftForWork && !isWorkUnderWay();
    if (!isFetched) lookForUpdate();
    else if (mayRestart && TAB_PATHS.includes(currentPath)) restart(currentPath).catch(() => {});
  });
}

const lookForUpdate = () =>
  fetchUpdate().then(
    (isNew) => {
      isFetched ||= isNew;
    },
    () => {},
  );

async function restart(path: string): Promise<void> {
  await setItemAsync(REOPEN_KEY, path);
  await restartApp();
}

async function reopenTab(): Promise<void> {
  const path = await getItemAsync(REOPEN_KEY);
  if (!path) return;
  await deleteItemAsync(REOPEN_KEY);
  if (path !== "/" && TAB_PATHS.includes(path)) goTo(path as "/jobs");
}
