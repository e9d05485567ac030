import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { openLinkContact } from "@/contacts-mail/link-contact/open-link-contact";
import { str } from "@/records/attributes";
import type { Entity, EntityDetail } from "@/records/entities";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { useAction } from "@/screen-kit/use-action";

const SOMEONE_ELSE = "someone-else";

/** Addresses the job's papers to another person. */
export function useChangeAttention({ entity: job, parent }: EntityDetail, people: readonly Entity[], current?: Entity) {
  const choose = useChooser();
  const pickSomeoneElse = () =>
    openLinkContact({
      for: "attention",
      jobId: job._id,
      name: job.name,
      customerId: parent?._id ?? "",
      customerName: parent?.name ?? "",
      exclude: people.map(({ _id }) => _id).join(","),
      typed: people.length ? "" : (str(job.attributes?.contact_name) ?? ""),
    });
  return useAction(async () => {
    if (!people.length) return pickSomeoneElse();
    const personId = await choose({
      title: "Addressed to",
      options: [
        ...people.map(({ _id, name }) => ({ key: _id, label: name, current: _id === current?._id })),
        { key: SOMEONE_ELSE, label: "Someone else", subtitle: "They go on the job's Who too" },
      ],
    });
    if (personId === SOMEONE_ELSE) return pickSomeoneElse();
    if (!personId || personId === current?._id) return;
    const name = people.find(({ _id }) => _id === personId)?.name;
    await save("jobs:setAttention", { entityId: job._id, personId }).catch(
      didItLand("entities:getDetail", { entityId: job._id }, ({ entity }) => entity.attributes?.contact_name === name),
    );
  }).run;
}
