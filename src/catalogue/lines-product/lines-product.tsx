import { useLocalSearchParams } from "expo-router";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { NoJob } from "@/screen-kit/jobs/no-job";
import { Loaded } from "@/screen-kit/loaded";
import { Empty } from "@/screen-kit/screen-states";
import { MOST_PRODUCTS } from "../line-plans/line-plan";
import { PlanLines } from "./plan-lines";
import { linesToPlan } from "./planned-now";

/** Makes several lines of a job products in one go. */
export function LinesProduct() {
  const { jobId } = useLocalSearchParams<{ jobId?: string }>();
  const job = useRpc("entities:getDetail", jobId ? { entityId: jobId } : null);
  const list = useRpc("products:list", { limit: MOST_PRODUCTS });
  if (!jobId) return <NoJob />;
  return (
    <Loaded read={job} gone={<Empty icon="briefcase-outline" title="This job isn't here any more" />}>
      {({ items = [] }) => (
        <Loaded read={list}>
          {({ rows = [] }) => <PlanLines jobId={jobId} lines={linesToPlan(items)} products={rows} />}
        </Loaded>
      )}
    </Loaded>
  );
}
