import type { Visit } from "../../engine/store";
import { staff } from "../orgs/staff";
import { roles } from "../orgs/tables";

/** What reaches those who hear of their installs alone: these, and whatever somebody sends to them. */
export const INSTALL_KINDS = [
  "install.moved",
  "job.install_not_ready",
  "job.added",
  "event.added",
  "todo.added",
  "chat.mention",
];

/** The kinds that somebody's role hears of; nothing where it hears of all. */
export function kindsHeardBy(staffId: string, { see }: Pick<Visit, "see">): string[] | undefined {
  const role = see(roles, see(staff, staffId)?.roleKey ?? "");
  return role?.hears === "installs" ? INSTALL_KINDS : undefined;
}
