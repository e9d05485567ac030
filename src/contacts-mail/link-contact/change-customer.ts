import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { Entity } from "@/records/entities";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { confirm } from "@/screen-kit/dialogs";
import { useAction } from "@/screen-kit/use-action";
import { openLinkContact } from "./open-link-contact";

/** Asks what becomes of the job's customer: another one, or none. A job without one goes straight to picking. */
export function useChangeCustomer(jobId: string, jobName: string, customer?: Entity): () => void {
  const choose = useChooser();
  const pickCustomer = () => openLinkContact({ for: "customer", jobId, name: jobName });

  const { run } = useAction(async ({ name }: Entity) => {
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
    await save("jobs:setCustomer", { entityId: jobId }).catch(
      didItLand("entities:getDetail", { entityId: jobId }, ({ parent }) => !parent),
    );
  });

  return customer ? () => run(customer) : pickCustomer;
}
