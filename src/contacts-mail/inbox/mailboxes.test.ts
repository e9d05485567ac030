import type { MailboxKey, ThreadRow } from "@/records/mail";
import { mailboxChoices, mailboxWords } from "./mailboxes";
import { otherSide, threadSaid } from "./thread-words";

test.each<[name: string | undefined, label: string, short: string]>([
  ["Grace Okafor", "Grace’s mail", "Grace"],
  ["Chris Lee", "Chris’ mail", "Chris"],
  ["m.tan@zovri.example", "m.tan’s mail", "m.tan"],
  [undefined, "Someone’s mail", "Someone"],
])("the mailbox of %s is called %s", (name, label, short) => {
  expect(mailboxWords("user:1", [{ userId: "1", name }])).toMatchObject({ label, short });
});

test.each<[role: Parameters<typeof mailboxChoices>[0], choices: MailboxKey[]]>([
  [{}, ["mine", "user:1", "shared"]],
  [{ sharedInbox: false }, ["mine", "user:1"]],
  [{ pages: ["inbox"] }, ["mine", "user:1"]],
  [{ pages: ["shared-inbox"] }, ["shared"]],
  [{ pages: [] }, []],
])("a role with %j reads %j", (role, choices) => {
  expect(mailboxChoices(role, [{ userId: "1" }])).toEqual(choices);
});

test("a row says what it shows, however little there is", () => {
  const bare: ThreadRow = {
    _id: "1",
    state: "needs_triage",
    participantEmails: [],
    fromEmails: [],
    messageCount: 1,
    lastMessageAt: 0,
  };
  expect(otherSide(bare)).toBe("Unknown");
  expect(threadSaid({ ...bare, urgency: 71 }, "9:05 am")).toBe("New, Urgent, From Unknown, (no subject), 9:05 am");
  const answered: ThreadRow = {
    ...bare,
    state: "waiting_on_them",
    urgency: 70,
    entity: { kind: "project", name: "Shed" },
  };
  expect(threadSaid(answered, "9:05 am")).toBe("From Unknown, (no subject), On Shed, Waiting, 9:05 am");
});
