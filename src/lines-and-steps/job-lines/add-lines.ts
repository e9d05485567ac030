import { openLine } from "@/app-frame/opening/open-line";
import { openScreen } from "@/app-frame/opening/open-screen";
import type { IconName } from "@/platform/icon-name";
import { PRODUCTS_ON_JOBS } from "@/records/build-switches";
import type { useChooser } from "@/screen-kit/choosing/chooser";
import { addGroup } from "./groups";

interface WayToAdd {
  key: string;
  label: string;
  /** On the button of a job without lines, where that differs. */
  buttonLabel?: string;
  subtitle: string;
  icon: IconName;
  open: (jobId: string) => void;
}

const FROM_PRODUCT: WayToAdd = {
  key: "product",
  label: "From a product",
  subtitle: "Something you make often, with its parts, steps and price",
  icon: "cube-outline",
  open: (jobId) => openScreen("/jobs/product", { jobId }),
};

/** The ways to put lines on a job, in the order offered. */
export const WAYS_TO_ADD: WayToAdd[] = [
  {
    key: "type",
    label: "Type a line in",
    subtitle: "A name, how many and the size; it prices itself",
    icon: "add",
    open: (jobId) => openLine({ jobId }),
  },
  {
    key: "material",
    label: "From a material",
    subtitle: "A sheet, roll or board you stock: pick it, give the size, it prices itself",
    icon: "layers-outline",
    open: (jobId) => openLine({ jobId, from: "material" }),
  },
  ...(PRODUCTS_ON_JOBS ? [FROM_PRODUCT] : []),
  {
    key: "copy",
    label: "Copy lines from another job",
    buttonLabel: "Copy from another job",
    subtitle: "A repeat job: tick the lines you want",
    icon: "copy-outline",
    open: (jobId) => openScreen("/jobs/copy-lines", { jobId }),
  },
];

const GROUP = { key: "group", label: "A group", subtitle: "A heading for some of the lines, like Stage or Bar" };

/** Asks what to put on the job. Its first group is among it; more of them are among the actions. */
export async function addLine(jobId: string, hasGroups: boolean, choose: ReturnType<typeof useChooser>): Promise<void> {
  const ways = WAYS_TO_ADD.map(({ key, label, subtitle }) => ({ key, label, subtitle }));
  const picked = await choose({
    title: "Add to this job",
    options: hasGroups ? ways : [...ways, GROUP],
  });
  if (picked === GROUP.key) addGroup(jobId);
  else WAYS_TO_ADD.find(({ key }) => key === picked)?.open(jobId);
}
