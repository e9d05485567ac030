import { save } from "@/app-frame/save";
import { unlessSavedIn } from "@/app-frame/unless-saved-in";
import type { JobProposal } from "@/records/job-proposals";
import type { StartedJob } from "@/records/jobs";
import { sayError } from "@/screen-kit/dialogs";
import type { Picked } from "./new-job-params";

/** All that decides which job is made. */
export interface WantedJob {
  name: string;
  stage: string;
  customerId?: string;
  /** What photos of the customer's order were read into. */
  proposal?: JobProposal;
}

export const startJob = ({ proposal, ...job }: WantedJob): Promise<StartedJob> =>
  proposal
    ? save("jobs:startFromProposal", { proposal: { ...proposal, name: job.name }, ...job })
    : save("jobs:start", job);

/** Puts products on a job that was just made, one after another. What couldn't be added is said, and the others still go. */
export async function addProducts(jobId: string, products: Picked[]): Promise<void> {
  for (const { _id: productId } of products)
    await save("products:addToJob", { jobId, productId, quantity: 1, parts: [] })
      .catch(unlessSavedIn(jobId, ({ items }) => items.some(({ attributes }) => attributes?.product_id === productId)))
      .catch(sayError);
}
