/*
 * Builds the row of buttons for a job. They are first made as plain data, then kept or dropped by
 * the user's role and by what is known of the job, and what remains goes to QuickActions. The
 * uploads and actions are the page's own, so a button is busy also when the work was begun
 * elsewhere on the page.
 */
import { openScreen } from "@/app-frame/opening/open-screen";
import { useRole } from "@/app-frame/roles";
import type { JobTab } from "@/records/job-tabs";
import { type QuickAction, QuickActions } from "@/screen-kit/quick-actions";
import { driveTo } from "@/screen-kit/travel/drive-to";
import type { JobActions } from "./actions/use-job-actions";
import type { PhotoUploads } from "./install/use-add-photos";
import type { JobView } from "./job-view";

interface JobQuickActionsProps {
  view: JobView;
  /** The role's. */
  tabs: JobTab[];
  actions: JobActions;
  uploads: PhotoUploads;
}

/** What is done most on a job, and on its site. */
export function JobQuickActions({ view, tabs, actions, uploads }: JobQuickActionsProps) {
  const { runJobs } = useRole();
  const { job, destination } = view;
  // Going on site is read off the tabs: a role with the Install tab gets Photo and Directions,
  // another gets neither.
  const goesOnSite = tabs.some(({ key }) => key === "install");
  const chat: QuickAction = {
    label: "Team chat",
    icon: "chatbubbles-outline",
    onPress: () => openScreen("/chat/room", { jobId: job._id }),
  };
  const photo: QuickAction = {
    label: "Photo",
    icon: "camera-outline",
    busy: uploads.adding || uploads.isSending,
    onPress: () => uploads.addPhotos("camera"),
  };
  // Undefined for a job without an address, which makes the button drop out below.
  const directions: QuickAction | undefined = destination && {
    label: "Directions",
    icon: "navigate-outline",
    drive: destination.address,
    onPress: () => driveTo(destination.address),
  };
  const installer: QuickAction = {
    label: "Installer",
    icon: "paper-plane-outline",
    busy: actions.linkBusy,
    onPress: actions.sendToInstaller,
  };
  // In the order of the screen. Conditions that fail leave false or undefined behind, which the
  // filter removes: with neither an Install tab nor runJobs, just the chat remains.
  const shown = [chat, goesOnSite && photo, goesOnSite && directions, runJobs && installer];
  return <QuickActions actions={shown.filter((action) => !!action)} />;
}
