import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { openLinkContact } from "@/contacts-mail/link-contact/open-link-contact";
import { type Entity, type EntityDetail, PAYER_EDGE } from "@/records/entities";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { confirm } from "@/screen-kit/dialogs";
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
    await save("jobs:setPayer", { entityId: job._id }).catch(
      didItLand(
        "entities:getDetail",
        { entityId: job._id },
        ({ related }) => !related.some(({ edge }) => edge.kind === PAYER_EDGE),
      ),
    );
  }).run;
}
