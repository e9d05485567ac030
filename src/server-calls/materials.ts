import type { CatalogueMaterial } from "@/records/materials";
import { answers, query } from "./call";

export const materialsCalls = {
  /** Common materials, for a business that has set up none of its own. */
  "materials:options": query({}, answers<CatalogueMaterial[]>()),
};
