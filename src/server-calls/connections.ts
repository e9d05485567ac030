import type { MailConnection } from "@/records/mail";
import { answers, query } from "./call";

/** The business's accounts at other services. */
export const connectionsCalls = {
  "connections:list": query({}, answers<MailConnection[]>()),
};
