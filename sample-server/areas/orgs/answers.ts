import type { orgsCalls } from "../../../src/server-calls/orgs";
import type { Answers } from "../../engine/answers";
import { org } from "./tables";

export const orgs: Answers<typeof orgsCalls> = {
  "orgs:get": (_args, { see }) => {
    const { slug, settings } = see(org, "org") ?? { slug: "" };
    return { slug, settings };
  },
  "orgs:myRole": (_args, { staff, role }) => ({ ...role, name: staff.job, userId: staff._id }),
};
