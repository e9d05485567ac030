import { readNow } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { Entity } from "@/records/entities";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { confirm } from "@/screen-kit/dialogs";
import { checkAsSeen } from "@/screen-kit/saving/as-seen";
import { useAction } from "@/screen-kit/use-action";
import { openLinkContact } from "./open-link-contact";

/** Asks what becomes of the job's customer: another one, or none. A job without one goes straight to picking. */
export function useChangeCustomer(jobId: string, jobName: string, customer?: Entity): () => void {
  const choose = useChooser();
  const pickCustomer = () => openLinkContact({ for: "customer", jobId, name: jobName });

  const { run } = useAction(async ({ _id, name }: Entity) => {
    const picked = await choose({
      title: name,
      options: [
        { key: "change", label: "Change the customer" },
        { key: "take-off", label: "Take off as the customer", destructive: true },
      ],
    });
    if (picked === "change") pickCustomer();
    if (picked !== "take-off") return;
    const isSure = await confirm(
      `Take ${name} off as this job's customer?`,
      `${name} stays in Zovri with its other jobs. This job just won't have a customer until you pick one.`,
      "Take off",
    );
    if (!isSure) return;
    const of = { entityId: jobId };
    await checkAsSeen(
      readNow("entities:getDetail", of),
      ({ parent }) => !parent || parent._id === _id,
      "The customer has changed meanwhile. Look at it again.",
    );
    await save("jobs:setCustomer", of).catch(didItLand("entities:getDetail", of, ({ parent }) => !parent));
  });

  return customer ? () => run(customer) : pickCustomer;
}
