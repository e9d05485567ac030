import type { MyRole } from "../../src/records/access";

/** One member of the business's staff. */
export interface Staff {
  readonly _id: string;
  name: string;
  email: string;
  phone?: string;
  /** What they do, in the words of the sign-in page. */
  job: string;
  role: MyRole;
}
