import { openLine } from "@/app-frame/open-line";
import { openScreen } from "@/app-frame/open-screen";
import type { IconName } from "@/platform/icon-name";
import type { useChooser } from "@/screen-kit/chooser";
import { addGroup } from "./groups";

interface WayToAdd {
  label: string;
  subtitle: string;
  icon: IconName;
  open: (jobId: string) => void;
}

/** The ways to put lines on a job, in the order offered. */
export const WAYS_TO_ADD = {
  type: {
    label: "Type a line in",
    subtitle: "A name, how many and the size; it prices itself",
    icon: "add",
    open: (jobId) => openLine({ jobId }),
  },
  material: {
    label: "From a material",
    subtitle: "A sheet, roll or board you stock: pick it, give the size, it prices itself",
    icon: "layers-outline",
    open: (jobId) => openLine({ jobId, from: "material" }),
  },
  product: {
    label: "From a product",
    subtitle: "Something you make often, with its parts, steps and price",
    icon: "cube-outline",
    open: (jobId) => openScreen("/jobs/product", { jobId }),
  },
  copy: {
    label: "Copy lines from another job",
    subtitle: "A repeat job: tick the lines you want",
    icon: "copy-outline",
    open: (jobId) => openScreen("/jobs/copy-lines", { jobId }),
  },
} satisfies Record<string, WayToAdd>;

const GROUP = { key: "group", label: "A group", subtitle: "A heading for some of the lines, like Stage or Bar" };

/** Asks what to put on the job. Its first group is among it; more of them are among the actions. */
export async function addLine(jobId: string, hasGroups: boolean, choose: ReturnType<typeof useChooser>): Promise<void> {
  const ways = Object.entries(WAYS_TO_ADD).map(([key, { label, subtitle }]) => ({ key, label, subtitle }));
  const picked = await choose({
    title: "Add to this job",
    options: hasGroups ? ways : [...ways, GROUP],
    search: false,
  });
  if (picked === GROUP.key) addGroup(jobId);
  else if (picked) WAYS_TO_ADD[picked as keyof typeof WAYS_TO_ADD].open(jobId);
}
