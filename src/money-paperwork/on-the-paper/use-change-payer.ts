import { readNow } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { openLinkContact } from "@/contacts-mail/link-contact/open-link-contact";
import { type Entity, type EntityDetail, linkedTo, PAYER_EDGE } from "@/records/entities";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { confirm } from "@/screen-kit/dialogs";
import { checkAsSeen } from "@/screen-kit/saving/as-seen";
import { useAction } from "@/screen-kit/use-action";

/** Has another company pay for the job, or its customer again. */
export function useChangePayer({ entity: job, parent }: EntityDetail, payer?: Entity) {
  const choose = useChooser();
  const pickCompany = () => openLinkContact({ for: "payer", jobId: job._id, name: job.name });
  return useAction(async () => {
    if (!payer) return pickCompany();
    const customer = parent?.name ?? "The customer";
    const stay = `Invoices already issued to ${payer.name} stay theirs`;
    const who = await choose({
      title: `${payer.name} pays`,
      options: [
        { key: "company", label: "Another company pays" },
        { key: "customer", label: `${customer} pays`, subtitle: stay },
      ],
    });
    if (who === "company") return pickCompany();
    if (who !== "customer") return;
    const isSure = await confirm(
      `${customer} pays for this job?`,
      `The next quote and invoices are made out to ${customer} again. ${stay}.`,
      `${customer} pays`,
    );
    if (!isSure) return;
    const of = { entityId: job._id };
    const payerIn = ({ related }: EntityDetail) => linkedTo(related, PAYER_EDGE, "company");
    await checkAsSeen(
      readNow("entities:getDetail", of),
      (now) => [undefined, payer._id].includes(payerIn(now)?._id),
      "Who pays has changed meanwhile. Look at it again.",
    );
    await save("jobs:setPayer", of).catch(didItLand("entities:getDetail", of, (now) => !payerIn(now)));
  }).run;
}
