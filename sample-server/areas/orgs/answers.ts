import type { orgsCalls } from "../../../src/server-calls/orgs";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import { org } from "./tables";

export const orgsAnswers: Answers<typeof orgsCalls> = {
  "orgs:get": (_args, { see }) => {
    const { slug, settings } = see(org, "org") ?? { slug: "" };
    return { slug, settings };
  },
  "orgs:setItemsView": ({ view }, { change, role }) => {
    if (!role.admin) throw new Refusal(403, "An owner or admin chooses this for everyone.");
    change({ summary: "Changed how items show" }, ({ get, patch }) =>
      patch(org, "org", { settings: { ...get(org, "org").settings, itemsView: view } }),
    );
  },
  "orgs:myRole": (_args, { staff, role }) => ({ ...role, name: staff.job, userId: staff._id }),
};
