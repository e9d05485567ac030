import type { Visit } from "../../engine/store";
import { jobOf } from "../entities/tables";
import { getLine } from "../lines/job-lines";
import { aboutJob, tell } from "../notifications/telling";
import { officeStaff } from "../orgs/roles";

/** The office hears that a line or part is made of other stock than it was quoted in. */
export function tellOfStock(lineId: string, why: string, visit: Visit): void {
  const line = getLine(visit, lineId);
  const summary = `changed the stock of ${line.name}: ${why}`;
  const about = { ...aboutJob(jobOf(line, visit)), summary, type: "job", kind: "stock.changed" };
  tell(officeStaff(visit), about, visit);
}
