import { useLocalSearchParams } from "expo-router";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { NoJob } from "@/screen-kit/jobs/no-job";
import { Loaded, useUnlessRefused } from "@/screen-kit/loaded";
import { Empty } from "@/screen-kit/screen-states";
import { MOST_PRODUCTS } from "../line-plans/line-plan";
import { ReviewLines } from "./review-lines";
import { toFillIn } from "./to-fill-in";

type FillInParams = {
  jobId?: string;
  /** The ids of the only lines that it is about, with commas between. */
  only?: string;
};

/** Gives a job's lines the products that they are, and the AI prices that wait for somebody to look at them. */
export function FillIn() {
  const { jobId, only } = useLocalSearchParams<FillInParams>();
  const job = useRpc("entities:getDetail", jobId ? { entityId: jobId } : null);
  const list = useRpc("products:list", { limit: MOST_PRODUCTS });
  const mayISee = useUnlessRefused(useRpc("pricing:mayISee"), false);
  if (!jobId) return <NoJob />;
  return (
    <Loaded read={job} gone={<Empty icon="briefcase-outline" title="This job isn't here any more" />}>
      {({ items = [] }) => (
        <Loaded read={list}>
          {({ rows: products = [] }) => (
            <Loaded read={mayISee}>
              {(seesPrices) => (
                <ReviewLines
                  jobId={jobId}
                  products={products}
                  open={() => toFillIn({ items, products, seesPrices, only: only?.split(",") })}
                />
              )}
            </Loaded>
          )}
        </Loaded>
      )}
    </Loaded>
  );
}
