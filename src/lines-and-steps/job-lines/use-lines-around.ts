import { useRpc } from "@/app-frame/reading/use-rpc";
import type { Entity, PartRef } from "@/records/entities";
import type { StoredFile } from "@/records/files";
import type { ItemGroup, LineItem } from "@/records/lines";
import type { RoleAccess } from "@/records/role-pages";
import type { RouteStep } from "@/records/steps";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { itemsViewOf } from "../items-view/items-view";
import { useStepsOfLines } from "../line-records/use-steps-of-lines";
import { artworkOfLines } from "./artwork-of-lines";

interface Asked {
  job: Entity;
  lines: readonly LineItem[];
  parts: Record<string, PartRef[]>;
  field: RoleAccess["field"];
  runJobs: boolean;
}

/** What is read around a job's lines. All of it may be missing, and then only what it feeds is left out. */
export interface LinesAround {
  groups: readonly ItemGroup[];
  /** By the ids of lines and parts; missing where no progress shows. */
  steps?: Record<string, RouteStep[]>;
  artwork: ReadonlyMap<string, StoredFile[]>;
  /** Lines whose product has changed since. */
  behind: ReadonlySet<string>;
  /** The products that lines differ from, by line. */
  differing: ReadonlyMap<string, string>;
  hasProducts: boolean;
}

export function useLinesAround({ job, lines, parts, field, runJobs }: Asked): LinesAround {
  const jobId = job._id;
  const forOffice = runJobs ? { jobId } : null;
  const groups = useRpc("itemGroups:list", hasGroups(job) ? { jobId } : null).data?.groups;
  const behind = useRpc("products:linesBehind", forOffice).data?.lines;
  const differing = useRpc("products:linesDiffering", forOffice).data?.lines;
  const products = useRpc("products:list", runJobs ? { limit: 1 } : null).data?.rows;
  const artwork = useRpc("artworkFiles:forProject", lines.length ? { projectId: jobId } : null).data?.items;
  const showsProgress =
    itemsViewOf(useRpc("orgs:get").data?.settings) !== "list" && field("processes") && field("status");
  const steps = useStepsOfLines(lines, parts, showsProgress).data;
  // Each of them moves the lines, and a tap on the next step would finish that of another one.
  usePushesOn([groups, steps, artwork, behind, differing].filter(Boolean).length);
  return {
    groups: groups ?? [],
    steps,
    artwork: artworkOfLines(artwork),
    behind: new Set(behind?.map(({ lineId }) => lineId)),
    differing: new Map(differing?.map(({ lineId, productName }) => [lineId, productName])),
    hasProducts: !!products?.length,
  };
}

/** The job itself tells, so that one without groups needn't ask. */
export const hasGroups = ({ attributes }: Entity): boolean => {
  const groups = attributes?.item_groups;
  return Array.isArray(groups) && groups.length > 0;
};
