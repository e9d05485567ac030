import type { RequestScope, RequestStatus } from "@/records/job-candidates";

interface Words {
  title: string;
  body?: string;
}

const NOTHING: Record<RequestStatus, Words> = {
  open: {
    title: "No new requests",
    body: "When an email looks like new work, it shows up here so you can make it a job in one tap.",
  },
  dismissed: {
    title: "Nothing dismissed",
    body: "Requests marked Not a job wait here, in case one turns out to be work after all.",
  },
  converted: { title: "No jobs made from requests yet" },
};

const NONE_YET: Words = { title: "None found yet", body: "They show up here as Zovri reads your mail." };

const NOTHING_PRIVATE: Words = {
  title: "Nothing private",
  body: "Requests from people Zovri doesn't know yet, into your own mailbox, wait here. Only you see them until you share them with the team.",
};

/** What an empty list of requests says. */
export function nothingWords(status: RequestStatus, scope: RequestScope, isReadingMail: boolean): Words {
  if (isReadingMail) return NONE_YET;
  return status === "open" && scope === "private" ? NOTHING_PRIVATE : NOTHING[status];
}
