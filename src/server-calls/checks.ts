import { ALERT_SNOOZES, type Alert } from "../records/alerts";
import { answers, flag, listOf, mutation, nullable, oneOf, query, text } from "./call";

/** What the server has found out of order, for somebody to look after. */
export const checksCalls = {
  "checks:listAlerts": query({ status: oneOf("open"), forHome: flag }, answers<Alert[]>()),
  /** Takes them on, which takes them off Home; or hands them back. */
  "checks:claimAlert": mutation({ alertId: text, claim: flag }),
  "checks:claimMany": mutation({ alertIds: listOf(text), claim: flag }),
  /** Takes them off the user's own Home until then; null brings them back. Answers when, in words. */
  "checks:snoozeAlert": mutation(
    { alertIds: listOf(text), until: nullable(oneOf(...ALERT_SNOOZES.map(({ key }) => key))) },
    answers<{ words?: string } | null>(),
  ),
};
