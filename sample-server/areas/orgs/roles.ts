import type { MyRole } from "../../../src/records/access";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { staff } from "./staff";
import { roles } from "./tables";

/** Whether a role opens a page of the app; what stands there isn't sent to the others. */
export const mayOpen = ({ pages, off }: MyRole, page: string): boolean =>
  !off?.includes(page) && (!pages || pages.includes(page));

/** The ids of those who run the jobs. */
export const officeStaff = ({ get, list }: Visit): string[] =>
  list(staff).flatMap(({ _id, roleKey }) => (get(roles, roleKey).access.runJobs ? _id : []));

/** For what only those may change who edit jobs: the office, and the printer. */
export function refuseUnlessEditsJobs({ role }: Visit): void {
  if (role.editJobs === false) throw new Refusal(403, "Ask the office to change this.");
}

/** For what only those may do who run the jobs. `what` ends the sentence: "Ask the office to make templates." */
export function refuseUnlessRunsJobs({ role }: Visit, what: string): void {
  if (!role.runJobs) throw new Refusal(403, `Ask the office ${what}.`);
}

/** For what only those may do who see prices. */
export function refuseUnlessPrices({ role }: Visit): void {
  if (!role.prices) throw new Refusal(403, "Ask the office about prices.");
}

/** For what owners and admins alone may do. Everybody else reads the words. */
export const managersOnly =
  (words: string) =>
  ({ role }: Visit): void => {
    if (!role.admin) throw new Refusal(403, words);
  };
