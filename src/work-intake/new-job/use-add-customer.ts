import { readNow } from "@/app-frame/reading/use-rpc";
import { save } from "@/app-frame/saving/save";
import { useAddOnce } from "@/app-frame/saving/use-add-once";
import type { EntityHit } from "@/records/contacts";
import type { Picked } from "./new-job-params";

/** Adds a company as a customer, once though the answer gets lost. */
export function useAddCustomer() {
  const { add } = useAddOnce<EntityHit, string>({
    read: (name) => readNow("entities:search", { text: name, kind: "company", limit: 50 }),
    idOf: ({ _id }) => _id,
    isFrom: (company, name) => company.name === name,
  });

  return async (name: string): Promise<Picked> => {
    const create = () => save("entities:create", { kind: "company", name, tags: ["customer"] });
    let added = await add(name, create);
    // An earlier try under another name has come through after all; this one is still to go.
    if (added.entry && added.sent !== name) added = await add(name, create);
    return { _id: added.entry ? added.entry._id : added.answer, name };
  };
}
